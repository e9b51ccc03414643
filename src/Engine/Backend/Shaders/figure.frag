#version 330 core

// Parts of a figure. They are mostly drawn smaller than they are, so each pixel looks at several places of the picture.

in vec2 uv;
in vec4 color;
in float additive;
in float spread; // 1: nothing but the shape, in the corner's colour
flat in vec4 bounds;

uniform sampler2D picture;
uniform float solid; // what is fainter hides nothing behind it
uniform vec2 size;
uniform float _DissolveLevel;

out vec4 pixel;

vec4 look(vec2 place)
{
    return texture(picture, clamp(place, bounds.xy, bounds.zw));
}

float chance(vec2 cell)
{
    return fract(sin(dot(cell, vec2(12.9898, 78.233))) * 43758.5453);
}

// Spots of about the same size, 0 to 1
float spots(vec2 place)
{
    vec2 cell = floor(place), part = smoothstep(0.0, 1.0, fract(place));
    return mix(mix(chance(cell), chance(cell + vec2(1.0, 0.0)), part.x), mix(chance(cell + vec2(0.0, 1.0)), chance(cell + 1.0), part.x), part.y);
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
    if (solid > 0.0 && spread > 0.0)
        texel.a = 1.0; // no light between the parts
    vec3 light = mix(texel.rgb, vec3(texel.a), spread) * color.rgb;
    vec2 place = gl_FragCoord.xy * 640.0 / size.y;
    if (_DissolveLevel > 0.0)
    {
        float left = 0.7 * spots(place / 14.0) + 0.3 * spots(place / 5.0) - _DissolveLevel;
        if (left < 0.0)
            discard;
        light = mix(vec3(1.0, 0.86, 0.55) * texel.a, light, max(spread, smoothstep(0.02, 0.07, left))); // the edge glows
    }
    pixel = vec4(light * color.a, texel.a * color.a * (1.0 - additive));
}
