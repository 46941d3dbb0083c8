// Takes over the depths of what was noted.
#include noted.glsl

uniform vec4 first;          // pixel of the picture that was noted

void main()
{
    float depth = uintBitsToFloat(notedAt(ivec2(gl_FragCoord.xy) - ivec2(first.xy), 0));
#ifndef ALL
    if (depth == 1.0) discard;
#endif
    gl_FragDepth = depth;
}
