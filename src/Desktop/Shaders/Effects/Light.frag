// Adds to what lies behind and covers nothing.
vec4 shade(vec4 seen)
{
    return vec4(seen.rgb, 0.0);
}
