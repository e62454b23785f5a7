// The colour of shadows; its alpha tells how dark they are.
uniform vec4 dark;

vec4 look()
{
    return tinted(vec4(dark.rgb, 1.0) * dark.a * shadow());
}
