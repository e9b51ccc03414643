#version 330 core

// Texture times corner colour, for faces into which nothing can bleed from beside their cut. It is nothing but a product, because
// drivers that paint without a graphics card have a way for those that is three times as fast.

in vec4 light;
in vec2 uv;

uniform sampler2D picture;

out vec4 pixel;

void main()
{
    pixel = texture(picture, uv) * light;
}
