using Engine;

namespace GameFrameworkV1;

/// <summary>
/// All contents in the folder of its file and below, those within others included. A bag further down keeps its own.
/// </summary>
public sealed class ContentBag : AuthoredAsset
{
    private List<AssetContent>? _contents;

    /// <summary>In order of file and line.</summary>
    public IReadOnlyList<AssetContent> Contents => _contents ??= Collect();

    private string Folder => WrittenIn[..(WrittenIn.LastIndexOf('/') + 1)];

    private List<AssetContent> Collect()
    {
        List<ContentBag> bags = [];
        Assets.FindAll(Folder, bags);
        List<AssetContent> contents = [];
        Assets.FindAll(Folder, contents);
        contents.RemoveAll(content => bags.Exists(bag => bag.Folder.Length > Folder.Length && content.WrittenIn.StartsWith(bag.Folder)));
        return contents;
    }
}
