#version 330 core

// Fog over a shape, thicker the farther it is away.

in vec2 uv;
in vec4 color;
in float additive;
flat in vec4 bounds;

uniform sampler2D picture;
uniform vec4 fog;
uniform float start;
uniform float end;

out vec4 pixel;

void main()
{
    float distance = 1.0 / gl_FragCoord.w; // along the camera's view
    float thick = clamp((distance - start) / max(end - start, 0.001), 0.0, 1.0);
    pixel = vec4(fog.rgb, 1.0) * texture(picture, clamp(uv, bounds.xy, bounds.zw)).a * color.a * (1.0 - additive) * thick;
}
