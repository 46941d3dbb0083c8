// One warm sun, a blue sky, light thrown back by the ground.
#include light.glsl

in vec3 place;
in vec3 face;
in vec4 paint;
in vec2 shine;

uniform sampler2DShadow sunDepth;
uniform sampler2DShadow movingSunDepth;    // only what moves
uniform sampler2D heights;
uniform mat4 toSun;          // into the sun's picture, -1 to 1
uniform mat4 toHeights;      // into the picture from above, -1 to 1
uniform vec4 toSunlight;     // direction
uniform vec4 toEye;          // direction

out vec4 result;

// Points that lie lower than their surroundings get less light from the sky.
float openness(vec3 normal)
{
    vec3 above = place + normal * 0.30 * Unit;
    vec2 around = texture(heights, (toHeights * vec4(above, 1.0)).xy * 0.5 + 0.5).rg / Unit;
    float height = above.y / Unit - 0.30 * normal.y;
    return 1.0 - 0.42 * clamp((around.x - height) * 1.1, 0.0, 1.0) - 0.30 * clamp((around.y - height) * 0.42, 0.0, 1.0);
}

void main()
{
    vec3 normal = normalize(face);
    vec3 color = pow(paint.rgb, vec3(2.2)) * mix(0.90, 1.06, smoothstep(0.0, 3.2 * Unit, place.y));

    float towardsSun = max(dot(normal, toSunlight.xyz), 0.0), lit = 0.0;
    if (towardsSun > 0.0)
    {
        vec3 before = place + normal * 0.045 * Unit;
        lit = sunlight(sunDepth, toSun, before);
#if !defined(STILL) && !defined(ALONE)
        lit *= movingSunlight(movingSunDepth, toSun, before);
#endif
    }
    float open = openness(normal);
    vec3 ambient = mix(Bounce, Sky, normal.y * 0.5 + 0.5) * 0.92 * open;
    vec3 halfway = normalize(toSunlight.xyz + toEye.xyz);
    vec3 fromSun = color * Sun * towardsSun * mix(1.0, open, 0.35)
        + shine.y * pow(max(dot(normal, halfway), 0.0), 24.0) * vec3(1.0, 0.92, 0.8) * 0.9;
    vec3 fromSky = color * ambient + shine.y * pow(clamp(1.0 - dot(normal, toEye.xyz), 0.0, 1.0), 3.0) * Sky * 0.35;
    vec3 inSun = onScreen(mix(fromSky + fromSun * lit, color * 1.7, shine.x));

#ifdef STILL
    // Alpha tells how dark it would be if something that moves took the sun away.
    vec3 inShade = onScreen(mix(fromSky, color * 1.7, shine.x));
    result = vec4(inSun, dot(inShade, vec3(1.0)) / max(dot(inSun, vec3(1.0)), 0.001));
#elif defined(ALONE)
    result = vec4(inSun, 1.0);
#else
    result = vec4(finish(inSun, place), paint.a);
#endif
}
