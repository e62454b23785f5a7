in float height;

vec4 look()
{
    float steps = height * 255.0;
    return vec4(floor(steps) / 255.0, fract(steps), 0.0, 1.0);
}
