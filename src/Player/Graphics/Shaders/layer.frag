// Lays the interface over the world, pixel by pixel.
uniform sampler2D layer;     // colours multiplied by alpha, its first row above
uniform sampler2D world;

in vec2 point;
out vec4 result;

void main()
{
    vec4 front = texture(layer, vec2(point.x, 1.0 - point.y));
    result = front + texture(world, point) * (1.0 - front.a);
}
