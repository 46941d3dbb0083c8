// Lays the interface over the world, pixel by pixel.
uniform sampler2D layer;     // colours multiplied by alpha, its first row above
uniform sampler2D world;

out vec4 result;

void main()
{
    vec4 front = texelFetch(layer, ivec2(gl_FragCoord.x, float(textureSize(layer, 0).y) - gl_FragCoord.y), 0);
    result = front + texelFetch(world, ivec2(gl_FragCoord.xy), 0) * (1.0 - front.a);
}
