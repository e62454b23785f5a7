// Every effect is this text; then what kind of quad it is for, which tells the look of a pixel; then the effect's own,
// which changes it. All colours in here are multiplied by their alpha, in textures too. Parameters are vec4 or rows of
// them, and keep the values named here until a material sets them.

in vec2 uv;
in vec4 tint;

// Where the pixel lies, in layout units from the world's origin.
in vec2 place;

uniform sampler2D picture;

#ifdef CUT
// The shape that all is cut to, and what leads from places to its texture.
uniform sampler2D shape;
uniform vec4 shapePlace;
#endif

out vec4 result;

vec4 look();
vec4 shade(vec4 seen);

vec4 tinted(vec4 colour)
{
    return colour * vec4(tint.rgb * tint.a, tint.a);
}

void main()
{
    result = shade(look());
#ifdef CUT
    result *= texture(shape, place * shapePlace.xy + shapePlace.zw).a;
#endif
}

