#version 330 core

// What burns around a figure: behind it tongues of light, which rise or fall, and on its outline a bright edge that breathes.

in vec2 uv;
in float spread; // 1: tongues, 0: edge
flat in vec4 bounds;

uniform sampler2D picture;
uniform vec2 size;
uniform float time;
uniform vec4 _OverColor;
uniform float _LineWeight;
uniform float _LineSpeed;
uniform float _LineAlpha;

out vec4 pixel;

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
    float shape = texture(picture, clamp(uv, bounds.xy, bounds.zw)).a * _LineAlpha;
    if (shape < 0.02)
        discard;
    vec2 place = gl_FragCoord.xy * 640.0 / size.y;
    vec3 full = _OverColor.rgb / max(max(_OverColor.r, _OverColor.g), max(_OverColor.b, 0.01));
    full = mix(full, vec3(0.85, 0.72, 0.66), 0.36); // as soft as all other colours of the game
    vec3 tone = mix(full, vec3(1.0, 0.95, 0.85), 0.4 + 0.2 * sin(place.y / 40.0 - time * _LineSpeed * 2.0));
    if (spread > 0.0)
    {
        float rising = place.y - time * _LineSpeed * 30.0;
        float tongue = spots(vec2(place.x / 8.0, rising / 21.0)) - 0.34 + 0.4 * _LineWeight;
        if (tongue < 0.0)
            discard;
        tone = mix(full * 0.92, tone, step(0.2, tongue));
    }
    pixel = vec4(tone * shape, shape);
}
