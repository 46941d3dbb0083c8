// The tiles of the picture that are worked on.
layout(location = 0) in vec2 corner;    // 0 to 1

void main()
{
#ifdef NEAREST
    gl_Position = vec4(corner * 2.0 - 1.0, -1.0, 1.0);
#else
    gl_Position = vec4(corner * 2.0 - 1.0, 0.0, 1.0);
#endif
}
