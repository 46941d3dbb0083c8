// Lights the faces that were noted.
#include lit.glsl
#include noted.glsl

uniform vec4 first;          // pixel of a still picture that was noted
uniform mat4 fromClip;
uniform vec4 ground;         // where nothing was noted

out vec4 result;

vec4 colorOf(uint bytes)
{
    return vec4(uvec4(bytes, bytes >> 8, bytes >> 16, bytes >> 24) & 255u) / 255.0;
}

uvec3 faceAt(ivec2 pixel)
{
    return uvec3(notedAt(pixel, 1), notedAt(pixel, 2), notedAt(pixel, 0));
}

// The place is that of the pixel in the picture, 0 to 1.
vec4 lit(uvec3 noted, vec2 at)
{
    vec4 paint = colorOf(noted.x), face = colorOf(noted.y), place = fromClip * vec4(vec3(at, uintBitsToFloat(noted.z)) * 2.0 - 1.0, 1.0);
    return lit(place.xyz / place.w, normalize(face.xyz * 2.0 - 1.0), paint.rgb, vec2(face.w, paint.w));
}

void main()
{
#ifdef STILL
    // Four are noted for each pixel, whose depth is that of the farthest. Most pixels show a single face, which is lit in their middle alone.
    ivec2 corner = ivec2(gl_FragCoord.xy) * 2 - ivec2(first.xy);
    uvec3 a = faceAt(corner), b = faceAt(corner + ivec2(1, 0)), c = faceAt(corner + ivec2(0, 1)), d = faceAt(corner + ivec2(1, 1));
    vec4 depths = uintBitsToFloat(uvec4(a.z, b.z, c.z, d.z));
    float farthest = max(max(depths.x, depths.y), max(depths.z, depths.w)), nearest = min(min(depths.x, depths.y), min(depths.z, depths.w));
    bool isSingle = a.xy == b.xy && a.xy == c.xy && a.xy == d.xy && farthest - nearest < 0.0003;
    if (isSingle) a.z = floatBitsToUint(dot(depths, vec4(0.25)));
    int count = isSingle ? 1 : 4;
    result = vec4(0.0);
    for (int i = 0; i < count; i++)
    {
        uvec3 noted = i == 0 ? a : i == 1 ? b : i == 2 ? c : d;
        vec2 at = isSingle ? gl_FragCoord.xy : floor(gl_FragCoord.xy) + vec2(i & 1, i >> 1) * 0.5 + 0.25;
        result += (noted.z == floatBitsToUint(1.0) ? ground : lit(noted, at / view.xy)) / float(count);
    }
    gl_FragDepth = farthest;
#else
    uvec3 face = faceAt(ivec2(gl_FragCoord.xy));
    result = lit(face, gl_FragCoord.xy / view.xy);
#ifdef ALL
    float depth = uintBitsToFloat(face.z);
    if (depth == 1.0) result = ground;
    gl_FragDepth = depth;
#endif
#endif
}
