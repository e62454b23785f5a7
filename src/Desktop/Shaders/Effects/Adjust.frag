uniform vec4 _Saturation = vec4(1.0);
uniform vec4 _Contrast = vec4(1.0);
uniform vec4 _Brightness = vec4(1.0);
uniform vec4 _Alpha = vec4(1.0);

vec4 shade(vec4 seen)
{
    vec3 colour = seen.rgb * _Brightness.x;
    colour = mix(vec3(dot(colour, vec3(0.299, 0.587, 0.114))), colour, _Saturation.x);
    colour = mix(vec3(0.5 * seen.a), colour, _Contrast.x);
    return vec4(colour, seen.a) * _Alpha.x;
}
