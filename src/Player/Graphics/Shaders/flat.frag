#include light.glsl

in vec3 place;
in vec2 point;
in vec4 tint;

uniform sampler2D picture;       // colours multiplied by alpha

out vec4 result;

void main()
{
    vec4 color = texture(picture, point) * vec4(tint.rgb * tint.a, tint.a);
    result = vec4(finish(color.rgb, place), color.a);
}
