// Lights faces while they are drawn.
#include lit.glsl

in vec3 place;
in vec3 face;
in vec4 paint;
in vec2 shine;

out vec4 result;

void main()
{
    result = lit(place, normalize(face), paint.rgb, shine);
#if !defined(STILL) && !defined(ALONE)
    result.a = paint.a;
#endif
}
