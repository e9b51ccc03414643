#version 330 core

// The picture in shades of one colour, as an old photograph is.

in vec2 uv;

uniform sampler2D picture;
uniform vec4 tone; // what white becomes
uniform float share; // of this in the picture

out vec4 pixel;

void main()
{
    vec4 color = texture(picture, uv);
    float light = dot(color.rgb, vec3(0.299, 0.587, 0.114));
    pixel = vec4(mix(color.rgb, min(light * tone.rgb, color.a), share), color.a);
}
