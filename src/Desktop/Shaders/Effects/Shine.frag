// The picture's part of its texture: left, top, width and height.
uniform vec4 frame = vec4(0.0, 0.0, 1.0, 1.0);

// How far the light has come, 0 to 1, and its strength.
uniform vec4 band = vec4(0.0);

vec4 shade(vec4 seen)
{
    vec2 at = (uv - frame.xy) / frame.zw;
    float distance = abs(at.x - at.y * 0.3 - mix(-0.5, 1.2, band.x));
    float light = band.y * (1.0 - smoothstep(0.0, 0.16, distance));
    return vec4(mix(seen.rgb, vec3(seen.a), light), seen.a);
}
