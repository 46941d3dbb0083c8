// One warm sun, a blue sky, light thrown back by the ground.
#include light.glsl

uniform sampler2DShadow sunDepth;
uniform sampler2DShadow movingSunDepth;    // only what moves
uniform sampler2D heights;
uniform mat4 toSun;          // into the sun's picture, -1 to 1
uniform mat4 toHeights;      // into the picture from above, -1 to 1
uniform vec4 toSunlight;     // direction
uniform vec4 toEye;          // direction

// Points that lie lower than their surroundings get less light from the sky.
float openness(vec3 place, vec3 normal)
{
    vec3 above = place + normal * 0.30 * Unit;
    vec2 seen = (toHeights * vec4(above, 1.0)).xy * 0.5 + 0.5;
    vec2 around = seen == clamp(seen, 0.0, 1.0) ? texture(heights, seen).rg / Unit : vec2(0.0);
    float height = above.y / Unit - 0.30 * normal.y;
    return 1.0 - 0.42 * clamp((around.x - height) * 1.1, 0.0, 1.0) - 0.30 * clamp((around.y - height) * 0.42, 0.0, 1.0);
}

// What a face looks like; shine is glow and gloss.
vec4 lit(vec3 place, vec3 normal, vec3 paint, vec2 shine)
{
    // The power of 2.2, to a quarter of what a pixel can tell: software takes long for powers.
    vec3 color = paint * paint * (0.64423 + paint * (0.53746 - 0.18258 * paint)) * mix(0.90, 1.06, smoothstep(0.0, 3.2 * Unit, place.y));

    float towardsSun = max(dot(normal, toSunlight.xyz), 0.0), lit = 0.0;
    if (towardsSun > 0.0)
    {
        vec3 before = place + normal * 0.045 * Unit;
        lit = sunlight(sunDepth, toSun, before);
#if !defined(STILL) && !defined(ALONE)
        lit *= movingSunlight(movingSunDepth, toSun, before);
#endif
    }
    float open = openness(place, normal);
    vec3 ambient = mix(Bounce, Sky, normal.y * 0.5 + 0.5) * 0.92 * open;
    // Multiplied by itself: software takes long for powers.
    float mirrored = max(dot(normal, normalize(toSunlight.xyz + toEye.xyz)), 0.0), aside = clamp(1.0 - dot(normal, toEye.xyz), 0.0, 1.0);
    mirrored *= mirrored * mirrored;
    mirrored *= mirrored;
    mirrored *= mirrored;
    vec3 fromSun = color * Sun * towardsSun * mix(1.0, open, 0.35)
        + shine.y * mirrored * mirrored * vec3(1.0, 0.92, 0.8) * 0.9;
    vec3 fromSky = color * ambient + shine.y * aside * aside * aside * Sky * 0.35;
    vec3 inSun = onScreen(mix(fromSky + fromSun * lit, color * 1.7, shine.x));

#ifdef STILL
    // Alpha tells how dark it would be if something that moves took the sun away.
    vec3 inShade = onScreen(mix(fromSky, color * 1.7, shine.x));
    return vec4(inSun, dot(inShade, vec3(1.0)) / max(dot(inSun, vec3(1.0)), 0.001));
#elif defined(ALONE)
    return vec4(inSun, 1.0);
#else
    return vec4(finish(inSun, place), 1.0);
#endif
}
