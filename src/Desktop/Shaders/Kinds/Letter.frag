in vec4 outline;
in vec4 style;

// Letters come from pages of distances to their edges, a page in each channel. Lengths are in ems. Style holds, as
// bytes: the channel, how fine the page is and how much heavier the letter; how far the outline reaches; how far below
// the shadow lies; how far it fades. Without the last three it is the letter's face, else all that lies behind the
// face: the outline in the tint and the shadow in the colour "outline".
const float outside = 0.25;
const float inside = 0.07;
const float pixelStep = 16.0;
const float weightStep = 0.006;

vec4 look()
{
    float code = floor(style.x * 255.0 + 0.5);
    vec4 channel = vec4(equal(vec4(mod(code, 4.0)), vec4(0.0, 1.0, 2.0, 3.0)));
    vec2 perEm = mod(floor(code / 4.0), 8.0) * pixelStep / vec2(textureSize(picture, 0));
    float edge = outside - floor(code / 32.0) * weightStep;
    float pixel = max(length(dFdx(uv) / perEm), length(dFdy(uv) / perEm));

    float depth = dot(texture(picture, uv), channel) * (inside + outside) - edge;
    float face = clamp(depth / pixel + 0.5, 0.0, 1.0);
    if (style.yzw == vec3(0.0))
        return tinted(vec4(face));

    float reach = style.y * outside;
    float line = reach == 0.0 ? 0.0 : clamp((depth + reach) / pixel + 0.5, 0.0, 1.0);
    vec2 above = uv - vec2(0.0, style.z * outside * perEm.y);
    float shadowDepth = dot(texture(picture, above), channel) * (inside + outside) - edge + reach;
    float blur = max(style.w * outside, pixel * 0.5);
    float shadow = smoothstep(-blur, blur, shadowDepth) * outline.a;
    vec4 behind = mix(vec4(outline.rgb, 1.0) * shadow, vec4(tint.rgb, 1.0), line);

    // Where the letter fades, its face must not let through what lies behind it.
    return behind * tint.a * (1.0 - face) / max(1.0 - tint.a * face, 0.001);
}
