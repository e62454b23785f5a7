// colour: how much of it stays; 0 is all grey.
uniform vec4 colour;

vec4 shade(vec4 seen)
{
    return vec4(mix(vec3(dot(seen.rgb, vec3(0.299, 0.587, 0.114))), seen.rgb, colour.x), seen.a);
}
