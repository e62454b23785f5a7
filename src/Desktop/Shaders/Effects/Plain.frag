vec4 shade(vec4 seen)
{
    return seen;
}
