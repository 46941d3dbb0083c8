// Lays the interface over the world, pixel by pixel.
uniform sampler2D layer;     // colours multiplied by alpha, its first row above
uniform sampler2D world;

out vec4 result;

void main()
{
    ivec2 pixel = ivec2(gl_FragCoord.xy);
    vec4 front = texelFetch(layer, ivec2(pixel.x, textureSize(layer, 0).y - 1 - pixel.y), 0);
    result = front + texelFetch(world, pixel, 0) * (1.0 - front.a);
}
