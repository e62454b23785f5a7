// Leaves holes free: as many of _Centers as _Count says, each a centre with half a width and half a height, or with 0
// and 0 and a radius in _Rs; or the one rectangle around _Center. Lengths are in layout units.
uniform vec4 _Centers[4];
uniform vec4 _Rs[4];
uniform vec4 _Count;
uniform vec4 _Center;
uniform vec4 _Width;
uniform vec4 _Height;

const float corner = 16.0;
const float softness = 3.0;

float awayFrom(vec2 centre, vec2 reach, float radius)
{
    vec2 beyond = abs(place - centre) - reach;
    return length(max(beyond, 0.0)) + min(max(beyond.x, beyond.y), 0.0) - radius;
}

float awayFromBox(vec2 centre, vec2 reach)
{
    float rounding = min(corner, min(reach.x, reach.y));
    return awayFrom(centre, reach - rounding, rounding);
}

vec4 shade(vec4 seen)
{
    float distance = 1e6;
    for (int i = 0; i < 4; i++)
        if (float(i) < _Count.x)
            distance = min(distance, _Centers[i].zw == vec2(0.0) ? awayFrom(_Centers[i].xy, vec2(0.0), _Rs[i].x) : awayFromBox(_Centers[i].xy, _Centers[i].zw));
    if (_Width.x > 0.0 && _Height.x > 0.0)
        distance = min(distance, awayFromBox(_Center.xy, vec2(_Width.x, _Height.x) / 2.0));
    return seen * smoothstep(-softness, softness, distance);
}
