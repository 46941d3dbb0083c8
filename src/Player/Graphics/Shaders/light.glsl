// What all passes that show the world agree on.

const float Unit = 2.75;     // lengths here were tuned in units of this size
const vec3 Sun = vec3(1.0, 0.87, 0.66) * 2.05;
const vec3 Sky = vec3(0.50, 0.62, 0.86);
const vec3 Bounce = vec3(0.52, 0.42, 0.36);

uniform vec4 view;           // size in pixels
uniform vec4 spot;           // middle of the chosen thing: x, z; half its size
uniform vec4 spotStrength;

// How much of the sun is seen: 3 x 3 texels of its picture, weighted by where the point lies between them. Each reading mixes
// four of them.
float sunlight(sampler2DShadow depths, mat4 toSun, vec3 place)
{
    vec3 seen = (toSun * vec4(place, 1.0)).xyz * 0.5 + 0.5;
    if (seen.x < 0.0 || seen.y < 0.0 || seen.x > 1.0 || seen.y > 1.0) return 1.0;
    vec2 size = vec2(textureSize(depths, 0)), texel = seen.xy * size - 0.5, part = fract(texel);
    vec2 before = 2.0 - part, after = 1.0 + part;
    vec2 low = (texel - part - 0.5 + 1.0 / before) / size, high = (texel - part + 1.5 + part / after) / size;
    float depth = seen.z - 0.0006;
    return (before.x * before.y * texture(depths, vec3(low, depth)) + after.x * before.y * texture(depths, vec3(high.x, low.y, depth))
        + before.x * after.y * texture(depths, vec3(low.x, high.y, depth)) + after.x * after.y * texture(depths, vec3(high, depth))) / 9.0;
}

// The same of moving things, whose picture has larger texels.
float movingSunlight(sampler2DShadow depths, mat4 toSun, vec3 place)
{
    vec3 seen = (toSun * vec4(place, 1.0)).xyz * 0.5 + 0.5;
    bool isOutside = seen.x < 0.0 || seen.y < 0.0 || seen.x > 1.0 || seen.y > 1.0;
    return isOutside ? 1.0 : texture(depths, seen - vec3(0.0, 0.0, 0.0006));
}

// A soft shoulder keeps bright colours rich.
vec3 onScreen(vec3 light)
{
    light *= 0.80;
    light = light * (1.0 + light * 0.16) / (1.0 + light * 0.42);
    // The power of 1 / 2.2, to half of what a pixel can tell: software takes long for powers.
    vec3 root = sqrt(light);
    return 1.00802 * root + 0.06982 * sqrt(root) - 0.07975 * light;
}

// The last touch, after everything else: it depends on where a thing is in the picture.
vec3 finish(vec3 color, vec3 place)
{
    // Warm in the upper left of the picture, cool in the lower right.
    vec2 point = gl_FragCoord.xy / view.xy;
    float warmth = clamp(0.5 + 0.63 * (point.y - 0.5) - 0.35 * (point.x - 0.5), 0.0, 1.0);
    color *= mix(vec3(0.955, 0.982, 1.016), vec3(1.040, 1.016, 0.980), warmth);
    if (spotStrength.x <= 0.0) return color;

    // Everything but the chosen thing steps back.
    vec2 outside = max(abs(place.xz - spot.xy) - spot.zw, 0.0);
    float away = smoothstep(0.0, 0.9 * Unit, length(outside)) * spotStrength.x;
    vec3 grey = vec3(dot(color, vec3(0.3, 0.6, 0.1))) * vec3(0.81, 0.98, 1.0);
    return mix(color, mix(color, grey, 0.32) * 0.68, away);
}
