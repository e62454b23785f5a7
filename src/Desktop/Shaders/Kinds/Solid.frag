// The colour that the thing has where its picture is clear, and the way that it faces; a rim, whose w is 0, is not lit.
in vec4 body;
in vec4 facing;

// The way to the light, its colour, what comes from all around, and the way to the camera.
uniform vec4 towardsLight;
uniform vec4 light;
uniform vec4 around;
uniform vec4 towardsEye;

vec4 look()
{
    vec4 colour = texture(picture, uv);
    colour += vec4(body.rgb * body.a, body.a) * (1.0 - colour.a);
    // Where there is no colour there is nothing that could hide anything.
    if (colour.a < 0.1)
        discard;
    if (facing.w == 0.0)
        return tinted(vec4(1.0));
    vec3 outwards = normalize(facing.xyz);
    float lit = max(dot(outwards, towardsLight.xyz), 0.0);
    float shine = pow(max(dot(outwards, normalize(towardsLight.xyz + towardsEye.xyz)), 0.0), 40.0) * 0.25;
    colour.rgb = colour.rgb * (around.rgb + light.rgb * lit) + light.rgb * shine * colour.a;
    return tinted(colour);
}
