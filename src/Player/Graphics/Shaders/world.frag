// One warm sun, a blue sky, light thrown back by the ground.
in vec3 place;
in vec3 face;
in vec4 paint;
in vec2 shine;

uniform sampler2D sunDepth;
uniform sampler2D heights;
uniform mat4 toSun;          // into the sun's picture, -1 to 1
uniform mat4 toHeights;      // into the picture from above, -1 to 1
uniform vec4 toSunlight;     // direction
uniform vec4 toEye;          // direction
uniform vec4 view;           // size in pixels
uniform vec4 spot;           // middle of the chosen thing: x, z; half its size
uniform vec4 spotStrength;

out vec4 result;

const float Unit = 2.75;     // what follows was tuned in lengths of a log's double width
const vec3 Sun = vec3(1.0, 0.87, 0.66) * 2.05;
const vec3 Sky = vec3(0.50, 0.62, 0.86);
const vec3 Bounce = vec3(0.52, 0.42, 0.36);

// How much of the sun is seen: 3 x 3 texels of its picture, weighted by where the point lies between them.
float sunlight(vec3 normal)
{
    vec3 seen = (toSun * vec4(place + normal * 0.045 * Unit, 1.0)).xyz * 0.5 + 0.5;
    if (seen.x < 0.0 || seen.y < 0.0 || seen.x > 1.0 || seen.y > 1.0) return 1.0;
    vec2 texel = seen.xy * vec2(textureSize(sunDepth, 0)) - 0.5;
    vec2 part = fract(texel);
    ivec2 first = ivec2(floor(texel));
    float depth = seen.z - 0.0006, sum = 0.0;
    for (int j = -1; j <= 2; j++)
    {
        float weightY = j == -1 ? 1.0 - part.y : j == 2 ? part.y : 1.0;
        for (int i = -1; i <= 2; i++)
        {
            float weightX = i == -1 ? 1.0 - part.x : i == 2 ? part.x : 1.0;
            sum += weightX * weightY * step(depth, texelFetch(sunDepth, first + ivec2(i, j), 0).r);
        }
    }
    return sum / 9.0;
}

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
    vec3 paintLight = pow(paint.rgb, vec3(2.2)) * mix(0.90, 1.06, smoothstep(0.0, 3.2 * Unit, place.y));

    float towardsSun = max(dot(normal, toSunlight.xyz), 0.0);
    float lit = towardsSun > 0.0 ? sunlight(normal) : 0.0;
    float open = openness(normal);
    vec3 ambient = mix(Bounce, Sky, normal.y * 0.5 + 0.5) * 0.92;
    vec3 color = paintLight * (ambient * open + Sun * towardsSun * lit * mix(1.0, open, 0.35));

    vec3 halfway = normalize(toSunlight.xyz + toEye.xyz);
    color += shine.y * (pow(max(dot(normal, halfway), 0.0), 24.0) * lit * vec3(1.0, 0.92, 0.8) * 0.9
        + pow(1.0 - max(dot(normal, toEye.xyz), 0.0), 3.0) * Sky * 0.35);
    color = mix(color, paintLight * 1.7, shine.x);

    // Warm in the upper left of the picture, cool in the lower right.
    vec2 onScreen = gl_FragCoord.xy / view.xy;
    float warmth = clamp(0.5 + 0.63 * (onScreen.y - 0.5) - 0.35 * (onScreen.x - 0.5), 0.0, 1.0);
    color *= mix(vec3(0.90, 0.96, 1.04), vec3(1.10, 1.04, 0.95), warmth);

    // Everything but the chosen thing steps back.
    vec2 outside = max(abs(place.xz - spot.xy) - spot.zw, 0.0);
    float away = smoothstep(0.0, 0.9 * Unit, length(outside)) * spotStrength.x;
    vec3 grey = vec3(dot(color, vec3(0.3, 0.6, 0.1))) * vec3(0.62, 0.95, 1.0);
    color = mix(color, mix(color, grey, 0.32) * 0.46, away);

    // A soft shoulder keeps bright colours rich.
    color *= 0.80;
    color = color * (1.0 + color * 0.16) / (1.0 + color * 0.42);
    result = vec4(pow(color, vec3(1.0 / 2.2)), paint.a);
}
