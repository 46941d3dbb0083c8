// Takes over what has not moved from its own picture, with the shadows that moving things throw on it.
#include light.glsl

uniform sampler2D keptColor;
uniform sampler2D keptDepth;
uniform sampler2DShadow movingSunDepth;
uniform vec4 toKept;         // from pixels here to pixels there: a factor, added to x and y
uniform mat4 toSun;
uniform mat4 fromClip;

out vec4 result;

void main()
{
    vec2 texel = 1.0 / vec2(textureSize(keptColor, 0)), at = (gl_FragCoord.xy * toKept.x + toKept.yz) * texel;
    vec4 kept = texture(keptColor, at);
    float depth = texture(keptDepth, at).r;
    gl_FragDepth = depth;
#ifdef ANY_DEPTH
    // Edges are mixed with what was behind them. What is drawn there later must show in them too, or a dark line stays between both.
    // So the farthest depth counts, but any of them was kept.
    float across = max(texture(keptDepth, at + vec2(texel.x, 0.0)).r, texture(keptDepth, at - vec2(texel.x, 0.0)).r);
    float along = max(texture(keptDepth, at + vec2(0.0, texel.y)).r, texture(keptDepth, at - vec2(0.0, texel.y)).r);
    gl_FragDepth = max(depth, max(across, along));
#endif
    vec4 seen = fromClip * vec4(vec3(gl_FragCoord.xy / view.xy, depth) * 2.0 - 1.0, 1.0);
    vec3 place = seen.xyz / seen.w;
    vec3 color = kept.rgb;
#ifdef SHADOWS
    // Shade is bluer than sunlight: the powers of 1.25, 1 and 0.75, from roots, since software takes long for powers.
    float root = sqrt(kept.a), fourth = sqrt(root);
    vec3 shade = vec3(kept.a * fourth, kept.a, root * fourth);
    color *= mix(shade, vec3(1.0), movingSunlight(movingSunDepth, toSun, place));
#endif
    result = vec4(finish(color, place), 1.0);
}
