// The soft shadow that a thing throws on ground that is not there itself.
in vec2 point;

uniform sampler2DShadow sunDepth;
uniform mat4 toSun;
uniform mat4 fromClip;
uniform vec4 softness;       // how far its edge reaches

out vec4 result;

const vec3 Shade = vec3(0.07, 0.14, 0.25);

void main()
{
    vec3 near = (fromClip * vec4(point * 2.0 - 1.0, -1.0, 1.0)).xyz, far = (fromClip * vec4(point * 2.0 - 1.0, 1.0, 1.0)).xyz;
    vec3 place = mix(near, far, near.y / max(near.y - far.y, 0.001));
    float dark = 0.0;
    for (int i = 0; i < 49; i++)
    {
        vec2 aside = (vec2(i % 7, i / 7) / 3.0 - 1.0) * softness.x;
        vec3 seen = (toSun * vec4(place + vec3(aside.x, 0.0, aside.y), 1.0)).xyz * 0.5 + 0.5;
        dark += 1.0 - texture(sunDepth, seen);
    }
    // What is too long for the picture fades out towards its edge.
    vec2 inside = smoothstep(0.0, 0.2, min(point, 1.0 - point));
    float alpha = dark / 49.0 * 0.4 * inside.x * inside.y;
    result = vec4(Shade * alpha, alpha);
}
