using Engine;
using GameFrameworkV1;
using Varrow;
using Varrow.Idle;

namespace Brackwen;

/// <summary>Contents that share a save file and a world.</summary>
public sealed class ContentGroup
{
    /// <summary>A name for authors; players don't see it.</summary>
    public string label = "";

    [Needed] public SavePath dataStoragePath = null!;

    /// <summary>None for what belongs to all worlds.</summary>
    public World? world;

    public List<ContentBag> contentBags = [];

    /// <summary>Where older versions of the game saved these contents.</summary>
    public List<ContentSavePathMapping> contentSavePathMappings = [];
}
