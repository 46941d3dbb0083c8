namespace Engine;

/// <summary>A face for texts. Characters it lacks come from the system's faces.</summary>
public sealed class Font : AuthoredAsset
{
    /// <summary>The font file in the content folder.</summary>
    [FileName] public string File = "";

    /// <summary>The face for <c>&lt;b&gt;</c>; without one the letters are thickened.</summary>
    public Font? Bold;
}
