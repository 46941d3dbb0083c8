// Takes over the depths of what was noted.
#include noted.glsl

void main()
{
    float depth = uintBitsToFloat(notedAt(ivec2(gl_FragCoord.xy), 0));
    if (depth == 1.0) discard;
    gl_FragDepth = depth;
}
