uniform vec4 _Alpha = vec4(1.0);

vec4 shade(vec4 seen)
{
    return seen * _Alpha.x;
}
