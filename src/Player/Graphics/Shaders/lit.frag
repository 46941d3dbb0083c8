// Lights the faces that were noted.
#include lit.glsl

uniform usampler2D faces;
uniform vec4 first;          // pixel of the picture that was noted
uniform mat4 fromClip;
uniform vec4 ground;         // where nothing was noted

out vec4 result;

vec4 colorOf(uint bytes)
{
    return vec4(uvec4(bytes, bytes >> 8, bytes >> 16, bytes >> 24) & 255u) / 255.0;
}

// The place is that of the pixel in the picture, 0 to 1.
vec4 lit(uvec4 noted, vec2 at)
{
    vec4 paint = colorOf(noted.x), face = colorOf(noted.y), place = fromClip * vec4(vec3(at, uintBitsToFloat(noted.z)) * 2.0 - 1.0, 1.0);
    return lit(place.xyz / place.w, normalize(face.xyz * 2.0 - 1.0), paint.rgb, vec2(face.w, paint.w));
}

void main()
{
#ifdef STILL
    // Four for each pixel, whose depth is that of the farthest.
    result = vec4(0.0);
    gl_FragDepth = 0.0;
    for (int i = 0; i < 4; i++)
    {
        ivec2 pixel = ivec2(gl_FragCoord.xy) * 2 + ivec2(i & 1, i >> 1);
        uvec4 noted = texelFetch(faces, pixel - ivec2(first.xy), 0);
        result += (noted.x == 0u ? ground : lit(noted, (vec2(pixel) + 0.5) / (view.xy * 2.0))) / 4.0;
        gl_FragDepth = max(gl_FragDepth, uintBitsToFloat(noted.z));
    }
#else
    result = lit(texelFetch(faces, ivec2(gl_FragCoord.xy), 0), gl_FragCoord.xy / view.xy);
#endif
}
