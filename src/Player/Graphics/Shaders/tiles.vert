// One tile of the picture for each instance.
layout(location = 0) in vec4 tile;      // left, bottom, right, top; 0 to 1

void main()
{
    vec2 corner = vec2((gl_VertexID & 2) == 0 ? tile.x : tile.z, (gl_VertexID & 1) == 0 ? tile.y : tile.w);
#ifdef NEAREST
    gl_Position = vec4(corner * 2.0 - 1.0, -1.0, 1.0);
#else
    gl_Position = vec4(corner * 2.0 - 1.0, 0.0, 1.0);
#endif
}
