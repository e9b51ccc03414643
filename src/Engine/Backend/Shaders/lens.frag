#version 330 core

// Bends what is behind a round face: most around its middle, nothing at the rim itself.

in vec2 uv;
in vec4 color; // red: how far, as a share of the face

uniform sampler2D second; // what is behind
uniform vec2 size;

out vec4 pixel;

void main()
{
    vec2 outward = uv * 2.0 - 1.0;
    float far = dot(outward, outward);
    if (far >= 1.0)
        discard;
    vec2 shift = outward * (1.0 - far) * (1.0 - far) * color.r * color.a;
    vec2 pixels = inverse(mat2(dFdx(uv), dFdy(uv))) * shift; // from the face to the screen
    pixel = texture(second, (gl_FragCoord.xy + pixels) / size);
}
