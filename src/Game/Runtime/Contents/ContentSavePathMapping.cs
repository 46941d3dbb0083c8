/*
 * Turns authored entries, each naming an old record and its heirs, into a lookup from content to
 * old records; PrepareMappings builds it, and until then GetMapResults answers null.
 */
using Engine;
using GameFrameworkV1;

namespace Brackwen;

public sealed class ContentSavePathMapping : AuthoredAsset, IContentSavePathMapping
{
    public List<ContentSavePathMapEntry> entries = [];

    private Dictionary<AssetContent, List<MappingResult>>? _mappings;

    public void PrepareMappings()
    {
        // Built only once: entries changed afterwards have no effect.
        if (_mappings != null) return;
        _mappings = [];
        foreach (ContentSavePathMapEntry entry in entries)
        {
            foreach (AssetContent content in entry.newAssets)
            {
                // A content that two entries name gets both results, in the order of the entries.
                if (!_mappings.TryGetValue(content, out List<MappingResult>? results)) _mappings[content] = results = [];
                results.Add(new(entry.oldSaveKeyPath, entry.oldContentType));
            }
        }
    }

    public IReadOnlyList<MappingResult>? GetMapResults(IAssetContent? targetContent) =>
        targetContent is AssetContent content ? _mappings?.GetValueOrDefault(content) : null;
}

/// <summary>An old record, and the contents that take it over.</summary>
public sealed class ContentSavePathMapEntry
{
    public List<AssetContent> newAssets = [];

    /// <summary>The class that wrote the record.</summary>
    public string oldContentType = "";

    public string oldSaveKeyPath = "";
}
