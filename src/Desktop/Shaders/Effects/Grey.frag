// How much of the colours stays.
uniform vec4 _Saturation = vec4(0.0);

vec4 shade(vec4 seen)
{
    return vec4(mix(vec3(dot(seen.rgb, vec3(0.299, 0.587, 0.114))), seen.rgb, _Saturation.x), seen.a);
}
