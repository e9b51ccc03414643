#version 330 core

// A glow around a figure, out of which pointed tongues rise slowly. What the part itself covers is left out.

in vec2 uv;
flat in vec4 bounds;

uniform sampler2D picture;
uniform vec2 size;
uniform float time;
uniform float texels; // of a unit of the drawing
uniform vec4 _OverColor;
uniform float _LineWeight;
uniform float _LineSpeed;
uniform float _LineAlpha;

out vec4 pixel;

const int Looks = 14;
const float Glow = 9.0, Tongue = 18.0; // how far they reach, in units of the drawing; JointedFigure makes room for them

float shape(vec2 place)
{
    vec2 inside = clamp(place, bounds.xy, bounds.zw);
    return inside == place ? textureLod(picture, inside, 0.0).a : 0.0;
}

// How high the tongues reach at a place of the screen, 0 to 1: each has a life of its own
float tongues(float across, float moment)
{
    float number = floor(across), beside = abs(fract(across) - 0.5) * 2.0;
    float life = 0.62 + 0.38 * sin(moment + number * 2.4);
    return life * pow(1.0 - beside, 1.4);
}

void main()
{
    vec2 right = dFdx(uv), up = dFdy(uv);
    if (shape(uv) > 0.95)
        discard;
    float unit = texels / max(length(up * vec2(textureSize(picture, 0))), 1e-6); // in pixels of the picture
    right *= unit;
    up *= unit;

    vec2 place = gl_FragCoord.xy * 640.0 / size.y;
    float moment = time * clamp(abs(_LineSpeed), 0.5, 1.6);
    float sway = 0.22 * sin(place.y / 13.0 + moment * 2.0);
    float height = Tongue * tongues(place.x / (17.0 - 5.0 * _LineWeight) + sway, moment * 1.3);

    // How much of the figure is near, and below: the picture's lines run downwards
    float near = 0.0;
    for (int i = 0; i < Looks; i++)
    {
        float part = (float(i) + 0.5) / float(Looks), angle = float(i) * 2.3999632;
        vec2 way = Glow * sqrt(part) * vec2(cos(angle), sin(angle)) + vec2(0.0, height * fract(part * 5.0 + 0.1));
        near += shape(uv + right * way.x + up * way.y);
    }
    float light = smoothstep(0.0, 0.55, near / float(Looks));
    if (light < 0.01)
        discard;

    vec3 full = _OverColor.rgb / max(max(_OverColor.r, _OverColor.g), max(_OverColor.b, 0.01));
    full = mix(full, vec3(0.85, 0.72, 0.66), 0.3); // as soft as all other colours of the game
    vec3 tone = mix(full, vec3(1.0, 0.97, 0.88), 0.45 * smoothstep(0.5, 1.0, light));
    pixel = vec4(tone, 1.0) * (light * _LineAlpha);
}
