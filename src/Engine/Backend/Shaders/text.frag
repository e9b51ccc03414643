#version 330 core

// Glyphs from a distance field: 48 texels an em, 0.5 on the glyph's edge, 16 texels from 0 to 1.

const float TexelsInEm = 48.0;
const float TexelsInRange = 16.0;

in vec2 uv;
in vec4 color;
in float additive;
in float spread;
flat in vec4 bounds;

uniform sampler2D picture;

out vec4 pixel;

void main()
{
    vec2 texels = uv * vec2(textureSize(picture, 0));
    float softness = 0.5 * (length(dFdx(texels)) + length(dFdy(texels))) / TexelsInRange; // of one pixel on the screen

    // The field ends at its margin: a wider outline than it can hold would show the glyph's box.
    float edge = max(0.5 - spread * TexelsInEm / TexelsInRange, 0.5 * softness + 0.01);
    float distance = texture(picture, clamp(uv, bounds.xy, bounds.zw)).r;
    float coverage = clamp((distance - edge) / softness + 0.5, 0.0, 1.0);

    // Light letters look thinner than dark ones of the same shape.
    float light = dot(color.rgb, vec3(0.299, 0.587, 0.114));
    coverage = pow(coverage, mix(1.0, 0.75, clamp(light, 0.0, 1.0)));

    float alpha = coverage * color.a;
    pixel = vec4(color.rgb * alpha, alpha * (1.0 - additive));
}
