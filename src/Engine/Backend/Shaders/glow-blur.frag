#version 330 core

// Spreads a picture in one direction and tints it. Laid over another picture it adds light without washing out what is white already.

in vec2 uv;

uniform sampler2D picture;
uniform vec2 size;
uniform float across; // 1 sideways, 0 up and down
uniform vec4 light;

out vec4 pixel;

void main()
{
    // Between two texels the sampler mixes them: five readings weigh nine texels.
    vec2 texel = vec2(across, 1.0 - across) / size;
    vec3 sum = texture(picture, uv).rgb * 0.227;
    sum += (texture(picture, uv + 1.385 * texel).rgb + texture(picture, uv - 1.385 * texel).rgb) * 0.3162;
    sum += (texture(picture, uv + 3.231 * texel).rgb + texture(picture, uv - 3.231 * texel).rgb) * 0.0703;
    vec3 glow = min(sum * light.rgb, 1.0);
    pixel = vec4(glow, min(glow.r, min(glow.g, glow.b)));
}
