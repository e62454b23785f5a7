// Solid things keep the way they face in the colour "outline"; an outline around one faces nowhere and is not lit.
in vec4 outline;

// The way to the light, its colour, what comes from all around, and the way to the camera.
uniform vec4 towardsLight;
uniform vec4 light;
uniform vec4 around;
uniform vec4 towardsEye;

vec4 look()
{
    vec4 colour = texture(picture, uv);
    // Where the picture is clear there is no body that could hide anything; a soft shadow in it is none either.
    float body = smoothstep(0.4, 0.7, colour.a);
    if (body < 0.1)
        discard;
    colour = vec4(colour.rgb / colour.a, 1.0) * body;
    if (outline.a == 0.0)
        return tinted(colour);
    vec3 facing = normalize(outline.rgb * 2.0 - 1.0);
    float lit = max(dot(facing, towardsLight.xyz), 0.0);
    float shine = pow(max(dot(facing, normalize(towardsLight.xyz + towardsEye.xyz)), 0.0), 40.0) * 0.25;
    colour.rgb = colour.rgb * (around.rgb + light.rgb * lit) + light.rgb * shine * colour.a;
    return tinted(colour);
}
