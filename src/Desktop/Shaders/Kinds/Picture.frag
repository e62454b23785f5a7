// Takes the next larger of a picture's smaller copies, not the nearest: sharp, and still calm.
const float sharpness = -0.45;

vec4 look()
{
    return tinted(texture(picture, uv, sharpness));
}
