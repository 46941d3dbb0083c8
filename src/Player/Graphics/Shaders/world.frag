// Lights faces while they are drawn.
#include lit.glsl

in vec3 place;
flat in vec3 face;
flat in vec4 paint;
flat in vec2 shine;

out vec4 result;

void main()
{
    result = lit(place, normalize(face), paint.rgb, shine);
#if !defined(STILL) && !defined(ALONE)
    result.a = paint.a;
#endif
}
