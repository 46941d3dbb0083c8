// One tile of the picture for each point.
layout(location = 0) in vec2 middle;      // -1 to 1

void main()
{
#ifdef NEAREST
    gl_Position = vec4(middle, -1.0, 1.0);
#else
    gl_Position = vec4(middle, 0.0, 1.0);
#endif
}
