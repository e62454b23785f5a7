// Solid things keep the way they face in "outline" (one that faces nowhere is not lit), and in "style" the colour that
// they have where the picture is clear.
in vec4 outline;
in vec4 style;

// The way to the light, its colour, what comes from all around, and the way to the camera.
uniform vec4 towardsLight;
uniform vec4 light;
uniform vec4 around;
uniform vec4 towardsEye;

vec4 look()
{
    vec4 colour = texture(picture, uv);
    colour += vec4(style.rgb * style.a, style.a) * (1.0 - colour.a);
    // Where there is no colour there is no body that could hide anything.
    if (colour.a < 0.1)
        discard;
    if (outline.a == 0.0)
        return tinted(colour);
    vec3 facing = normalize(outline.rgb * 2.0 - 1.0);
    float lit = max(dot(facing, towardsLight.xyz), 0.0);
    float shine = pow(max(dot(facing, normalize(towardsLight.xyz + towardsEye.xyz)), 0.0), 40.0) * 0.25;
    colour.rgb = colour.rgb * (around.rgb + light.rgb * lit) + light.rgb * shine * colour.a;
    return tinted(colour);
}
