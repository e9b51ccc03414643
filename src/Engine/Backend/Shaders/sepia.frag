#version 330 core

// The picture as an old photograph.

in vec2 uv;

uniform sampler2D picture;

out vec4 pixel;

void main()
{
    vec4 color = texture(picture, uv);
    float light = dot(color.rgb, vec3(0.299, 0.587, 0.114));
    pixel = vec4(min(light * vec3(1.12, 0.94, 0.70), color.a), color.a);
}
