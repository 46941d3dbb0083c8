// Blurs heights along one axis, once narrowly and once widely. The first time they are read from depths.
in vec2 point;

uniform sampler2D source;
uniform vec4 along;          // one texel
uniform vec4 range;          // height of depth 0, height of depth 1

out vec2 result;

const float Unit = 2.75;

vec2 heightsAt(vec2 at)
{
    vec4 texel = texture(source, at);
#ifdef FROM_DEPTHS
    float height = max(mix(range.x, range.y, texel.r), 0.0);
    return min(vec2(height), vec2(2.4, 3.2) * Unit);
#else
    return texel.rg;
#endif
}

void main()
{
    vec2 sum = vec2(0.0), weights = vec2(0.0);
    for (int i = -6; i <= 6; i++)
    {
        float distance = float(i);
        vec2 weight = exp(-distance * distance / (2.0 * vec2(1.3 * 1.3, 3.5 * 3.5)));
        sum += weight * heightsAt(point + along.xy * distance);
        weights += weight;
    }
    result = sum / weights;
}
