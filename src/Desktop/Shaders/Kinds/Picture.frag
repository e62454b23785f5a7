vec4 look()
{
    return tinted(texture(picture, uv));
}
