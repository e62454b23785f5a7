// The colour that the thing has where its picture is clear, and the way that it faces; a rim, whose w is 0, is not lit.
in vec4 body;
in vec4 facing;

// The ways to the sun and to the camera, the sun's colour, and what comes from everywhere above and below.
uniform vec4 towardsSun;
uniform vec4 towardsEye;
uniform vec4 sun;
uniform vec4 above;
uniform vec4 below;

vec4 look()
{
    if (facing.w == 0.0)
        return tinted(vec4(1.0));
    vec4 colour = texture(picture, uv);
    colour += vec4(body.rgb * body.a, body.a) * (1.0 - colour.a);
    vec3 outwards = normalize(facing.xyz);
    vec3 direct = sun.rgb * (1.0 - shadow());
    float shine = 0.25 * pow(max(dot(outwards, normalize(towardsSun.xyz + towardsEye.xyz)), 0.0), 32.0);
    vec3 light = mix(below.rgb, above.rgb, outwards.y * 0.5 + 0.5) + direct * max(dot(outwards, towardsSun.xyz), 0.0);
    colour.rgb = colour.rgb * light + direct * shine * colour.a;
    return tinted(colour);
}
