// Notes which face is seen, and how far away.
flat in uvec2 note;

out uvec4 result;

void main()
{
    result = uvec4(note, floatBitsToUint(gl_FragCoord.z), 0u);
}
