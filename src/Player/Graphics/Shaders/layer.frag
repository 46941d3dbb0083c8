// Lays the interface over the world, pixel by pixel.
uniform sampler2D layer;     // colours multiplied by alpha, its first row above

out vec4 result;

void main()
{
    result = texelFetch(layer, ivec2(gl_FragCoord.x, float(textureSize(layer, 0).y) - gl_FragCoord.y), 0);
}
