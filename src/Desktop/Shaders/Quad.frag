#version 330

// Every effect is this text followed by its own, which holds "vec4 shade(vec4 seen)". All colours in here are
// multiplied by their alpha, in textures too.

in vec2 uv;
in vec4 tint;
flat in vec4 outline;
flat in vec4 style;

uniform sampler2D picture;

out vec4 result;

vec4 shade(vec4 seen);

vec4 tinted(vec4 colour)
{
    return colour * vec4(tint.rgb * tint.a, tint.a);
}

// A letter from a page of distances, where one half is its edge.
vec4 letter()
{
    float distance = texture(picture, uv).a;
    float softness = max(fwidth(distance), 0.001);
    return tinted(vec4(smoothstep(0.5 - softness, 0.5 + softness, distance)));
}

void main()
{
    result = shade(style == vec4(0.0) ? tinted(texture(picture, uv)) : letter());
}
