// Draws many copies of a mesh at once, each with its own place and tint.
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 color;
layout(location = 3) in vec2 light;     // glow, gloss
layout(location = 4) in vec4 row0;      // of the matrix into the world
layout(location = 5) in vec4 row1;
layout(location = 6) in vec4 row2;
layout(location = 7) in vec4 tint;
layout(location = 8) in vec4 addedLight;

uniform mat4 toClip;

out vec3 place;
flat out vec3 face;
flat out vec4 paint;
flat out vec2 shine;

void main()
{
    vec4 local = vec4(position, 1.0);
    place = vec3(dot(row0, local), dot(row1, local), dot(row2, local));
    gl_Position = toClip * vec4(place, 1.0);
#ifndef DEPTH_ONLY
    // Uneven scales tilt faces: the axes' cross products carry normals as they should.
    vec3 x = vec3(row0.x, row1.x, row2.x), y = vec3(row0.y, row1.y, row2.y), z = vec3(row0.z, row1.z, row2.z);
    vec3 direction = cross(y, z) * normal.x + cross(z, x) * normal.y + cross(x, y) * normal.z;
    vec2 shining = clamp(light + addedLight.xy, 0.0, 1.0);
    face = direction;
    paint = color * tint;
    shine = shining;
#endif
}
