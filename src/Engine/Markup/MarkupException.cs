namespace Engine;

/// <summary>Something in a content file that can't be understood.</summary>
public readonly record struct MarkupError(string File, int Line, string Text)
{
    public override string ToString() => $"{File}{MarkupDocument.Extension}({Line}): {Text}";
}

/// <summary>Content files with errors do not open; this holds all of them.</summary>
public sealed class MarkupException(IReadOnlyList<MarkupError> errors) : Exception(string.Join('\n', errors))
{
    public IReadOnlyList<MarkupError> Errors => errors;
}
