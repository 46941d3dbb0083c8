// Takes over what has not moved from its own picture, with the shadows that moving things throw on it.
#include light.glsl

uniform sampler2D keptColor;
uniform sampler2D keptDepth;
uniform sampler2D movingSunDepth;
uniform mat4 toSun;
uniform mat4 fromClip;

out vec4 result;

void main()
{
    ivec2 pixel = ivec2(gl_FragCoord.xy);
    vec4 kept = texelFetch(keptColor, pixel, 0);
    float depth = texelFetch(keptDepth, pixel, 0).r;
    gl_FragDepth = depth;
    vec3 place = (fromClip * vec4(vec3(gl_FragCoord.xy / view.xy, depth) * 2.0 - 1.0, 1.0)).xyz;
    vec3 color = kept.rgb;
#ifdef SHADOWS
    // Shade is bluer than sunlight.
    vec3 shade = pow(vec3(kept.a), vec3(1.25, 1.03, 0.74));
    color *= mix(shade, vec3(1.0), sunlight(movingSunDepth, toSun, place));
#endif
    result = vec4(finish(color, place), 1.0);
}
