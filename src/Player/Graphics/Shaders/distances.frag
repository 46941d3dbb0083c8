// How far away the farthest and the nearest point are that a square of the picture shows.
#include noted.glsl

#ifdef DEPTHS
uniform sampler2D depths;
#define depthAt(pixel) texelFetch(depths, pixel, 0).r
#else
#define depthAt(pixel) uintBitsToFloat(notedAt(pixel, 0))
#endif
uniform mat4 fromClip;
uniform vec4 view;           // size in pixels
uniform vec4 side;           // of a square, in pixels

out vec2 result;

float distanceOf(float depth)
{
    return 1.0 / (fromClip * vec4(0.0, 0.0, depth * 2.0 - 1.0, 1.0)).w;
}

void main()
{
    // Every other pixel tells enough.
    ivec2 first = ivec2(gl_FragCoord.xy) * int(side.x), end = min(first + int(side.x), ivec2(view.xy));
    float farthest = 0.0, nearest = 1.0;
    for (int y = first.y; y < end.y; y += 2)
    {
        for (int x = first.x; x < end.x; x += 2)
        {
            float depth = depthAt(ivec2(x, y));
            farthest = max(farthest, depth);
            nearest = min(nearest, depth);
        }
    }
    result = vec2(distanceOf(farthest), distanceOf(nearest));
}
