// Where the pixel is on the map of shadows, and how high it lies; both from 0 to 1.
in vec3 onShadows;

// How high the topmost thing is on each ray of the sun, in two parts for more than 255 heights.
uniform sampler2D shadows;

// How far a shadow's edge fades, on the map; then 1 for a picture that is as coarse as the window.
uniform vec4 shadowEdge;

float isBelow(vec2 away)
{
    vec2 parts = texture(shadows, onShadows.xy + away).rg;
    return clamp(33.0 * (parts.x + parts.y / 255.0 - onShadows.z - 0.01), 0.0, 1.0);
}

// How far two opposite places around the pixel lie in the shadow.
float covered(vec2 away)
{
    return isBelow(away) + isBelow(-away);
}

// The four pixels that are shown as one look at sixteen places.
float shadow()
{
    if (shadowEdge.z > 0.0)
    {
        vec2 along = vec2(0.92, 0.38) * shadowEdge.xy;
        vec2 across = vec2(-0.38, 0.92) * shadowEdge.xy;
        return (covered(along) + covered(across) + covered(0.38 * (along + across)) + covered(0.38 * (along - across))) / 8.0;
    }
    ivec2 odd = ivec2(gl_FragCoord.xy) & 1;
    vec2 away = odd.x == 0 ? (odd.y == 0 ? vec2(0.35, 0.05) : vec2(0.42, 0.42)) : (odd.y == 0 ? vec2(0.30, 0.74) : vec2(0.97, 0.20));
    return (covered(away * shadowEdge.xy) + covered(vec2(-away.y, away.x) * shadowEdge.xy)) / 4.0;
}
