#version 330 core

// The picture gives way to a colour, cloud by cloud, each with a rim.

in vec2 uv;

uniform sampler2D picture;
uniform sampler2D second; // clouds
uniform vec2 size;
uniform vec4 tint;
uniform vec4 rim;
uniform float threshold; // the part that is gone

out vec4 pixel;

void main()
{
    float cloud = texture(second, uv * vec2(size.x / size.y, 1.0)).r;
    float gone = threshold * 1.06;
    pixel = cloud < gone - 0.06 ? tint : cloud < gone ? rim : texture(picture, uv);
}
