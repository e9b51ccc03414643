#version 330 core

// Parts of a figure. They are mostly drawn smaller than they are, so each pixel looks at several places of the picture.

in vec2 uv;
in vec4 color;
in float additive;
in float spread; // 1: nothing but the shape, in the corner's colour
flat in vec4 bounds;

uniform sampler2D picture;
uniform float solid; // what is fainter hides nothing behind it

out vec4 pixel;

vec4 look(vec2 place)
{
    return texture(picture, clamp(place, bounds.xy, bounds.zw));
}

void main()
{
    vec2 across = dFdx(uv) * 0.25, down = dFdy(uv) * 0.25;
    vec4 texel = 0.25 * (look(uv + across + down) + look(uv + across - down) + look(uv - across + down) + look(uv - across - down));
    if (solid > 0.0 && spread > 0.0) // a shadow on the ground is much flatter than its picture
    {
        texel = vec4(0.0);
        for (int i = 0; i < 12; i++)
            texel += look(uv + across * (float(i % 3) - 1.0) + down * (float(i) / 3.0 - 1.83)) / 12.0;
    }
    if (texel.a <= solid)
        discard;
    pixel = vec4(mix(texel.rgb, vec3(texel.a), spread) * color.rgb * color.a, texel.a * color.a * (1.0 - additive));
}
