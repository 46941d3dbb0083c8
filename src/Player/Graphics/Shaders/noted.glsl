// Which face of moving things a pixel shows, as the game has noted it.
uniform usamplerBuffer noted;    // the depths of all pixels, then their colours and gloss, then their directions and glow
uniform vec4 notedSize;          // numbers in a row, and of each kind

uint notedAt(ivec2 pixel, int kind)
{
    return texelFetch(noted, pixel.y * int(notedSize.x) + pixel.x + kind * int(notedSize.y)).r;
}
