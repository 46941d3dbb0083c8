// Pictures, texts, lines and particles: corners that stand in the world already.
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 texel;
layout(location = 2) in vec4 color;

uniform mat4 toClip;

out vec3 place;
out vec2 point;
out vec4 tint;

void main()
{
    gl_Position = toClip * vec4(position, 1.0);
    place = position;
    point = texel;
    tint = color;
}
