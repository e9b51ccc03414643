#version 330 core

// Spreads a picture in one direction.

in vec2 uv;

uniform sampler2D picture;
uniform vec2 size;
uniform float across; // 1 sideways, 0 up and down

out vec4 pixel;

void main()
{
    // Between two texels the sampler mixes them: five readings weigh nine texels.
    vec2 texel = vec2(across, 1.0 - across) / size;
    vec4 sum = texture(picture, uv) * 0.227;
    sum += (texture(picture, uv + 1.385 * texel) + texture(picture, uv - 1.385 * texel)) * 0.3162;
    sum += (texture(picture, uv + 3.231 * texel) + texture(picture, uv - 3.231 * texel)) * 0.0703;
    pixel = sum;
}
