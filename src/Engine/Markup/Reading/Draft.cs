namespace Engine;

/// <summary>A thing that exists, so that others can refer to it, but whose fields still have to be filled.</summary>
internal sealed class Draft(object thing, AuthoredClass type, MarkupPiece piece)
{
    public object Thing => thing;
    public AuthoredClass Type => type;
    public MarkupPiece Piece => piece;
    public List<Field> Fields { get; } = [];

    /// <summary>A field that is written as an element, or by what stands between the tags.</summary>
    /// <param name="text">Null if it holds elements.</param>
    public sealed class Field(AuthoredMember member, Written? text)
    {
        public AuthoredMember Member => member;
        public Written? Text => text;
        public List<Draft> Entries { get; } = [];
    }
}
