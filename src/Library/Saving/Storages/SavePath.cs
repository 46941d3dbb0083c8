using Engine;

namespace Varrow;

/// <summary>Names the save file of a group of contents.</summary>
public sealed class SavePath : AuthoredAsset
{
    public string pathName = "";

    public string PathName => FileUtils.GetDocumentPath(pathName);
}
