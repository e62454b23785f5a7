uniform vec4 _Color = vec4(1.0);
uniform vec4 _Saturation = vec4(1.0);
uniform vec4 _Contrast = vec4(1.0);

vec4 shade(vec4 seen)
{
    vec3 colour = mix(vec3(dot(seen.rgb, vec3(0.299, 0.587, 0.114))), seen.rgb, _Saturation.x);
    return vec4(mix(vec3(0.5 * seen.a), colour, _Contrast.x), seen.a) * vec4(_Color.rgb * _Color.a, _Color.a);
}
