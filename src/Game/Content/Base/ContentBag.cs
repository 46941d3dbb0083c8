using Engine;

namespace GameFrameworkV1;

/// <summary>
/// All contents in the folder of its file and below, those within others included. A bag further down keeps its own.
/// </summary>
public sealed class ContentBag : AuthoredAsset
{
    /// <summary>Files and folders beside this one whose contents come first, in this order. All others follow by alphabet.</summary>
    public List<string> order = [];

    private List<AssetContent>? _contents;

    /// <summary>In their order, and within a file by line. Whoever depends on others still begins after them.</summary>
    public IReadOnlyList<AssetContent> Contents => _contents ??= Collect();

    private string Folder => WrittenIn[..(WrittenIn.LastIndexOf('/') + 1)];

    /// <summary>Names that lead to no content.</summary>
    public IEnumerable<string> GetUnknownOrder() => order.Where((_, place) => !Contents.Any(content => PlaceOf(content) == place));

    private List<AssetContent> Collect()
    {
        List<ContentBag> bags = [];
        Assets.FindAll(Folder, bags);
        List<AssetContent> contents = [];
        Assets.FindAll(Folder, contents);
        contents.RemoveAll(content => bags.Exists(bag => bag.Folder.Length > Folder.Length && content.WrittenIn.StartsWith(bag.Folder)));
        return [.. contents.OrderBy(PlaceOf)];
    }

    private int PlaceOf(AssetContent content)
    {
        string name = content.WrittenIn[Folder.Length..].Split('/')[0];
        int place = order.IndexOf(name);
        return place < 0 ? order.Count : place;
    }
}
