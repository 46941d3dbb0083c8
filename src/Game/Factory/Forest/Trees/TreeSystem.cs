using Engine;
using OstrelExtra.Composition;
using Qxv.AssetManager;

namespace BrackwenTreeSystem;

/// <summary>The kinds of trees that can grow in a world, in the order in which everyone goes through them.</summary>
public sealed class TreeSystem : ComposedSO
{
    public List<TreeKind> treeKinds = [];

    public IReadOnlyList<TreeKind> TreeKinds => treeKinds;

    /// <summary>What forests grow until the player chooses another.</summary>
    public TreeKind? DefaultTree => treeKinds.Count > 0 ? treeKinds[0] : null;

    public TreeMigration TreeMigration { get; private set; } = null!;

    public TreeLinkage TreeLinkage { get; private set; } = null!;

    public ForestTreeMediator ForestTreeMediator { get; private set; } = null!;

    public AvailableCSO Available { get; private set; } = null!;

    public bool IsVisibleInUI => World == Universe.MainWorld;

    public TreeKind? FindTreeByType(TreeType type) => treeKinds.Find(kind => kind.Type == type);

    public TreeKind? FindTreeByID(string? id) => treeKinds.Find(kind => kind.ID == id);

    public TreeKind? FindTreeByMappingName(string? name) => treeKinds.Find(kind => kind.MappingName == name);

    /// <summary>For saves from before there were kinds.</summary>
    public TreeKind? FindTreeByTreeSpeciesID(string? guid) => TreeMigration.GetTreeKindByTreeSpeciesID(guid);

    /// <summary>By what a save holds of a kind: its id, and in older ones its species.</summary>
    public TreeKind? FindStored(string? id, string? speciesId) => FindTreeByID(id) ?? FindTreeByTreeSpeciesID(speciesId);

    protected override void DoInitBind()
    {
        base.DoInitBind();
        foreach (TreeKind kind in treeKinds) kind.TreeSystem = this;
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        TreeMigration = RequireChild<TreeMigration>();
        TreeLinkage = RequireChild<TreeLinkage>();
        ForestTreeMediator = RequireChild<ForestTreeMediator>();
        Available = RequireChild<AvailableCSO>();
    }
}

/// <summary>Which kinds have taken the place of the species in older saves.</summary>
public sealed class TreeMigration : ComposedSO
{
    public List<Entry> entries = [];

    public TreeKind? GetTreeKindByTreeSpeciesID(string? guid)
    {
        TreeKind? kind = entries.Find(entry => entry.oldTreeSpeciesGUID == guid)?.newTreeKind;
        if (kind == null && !string.IsNullOrEmpty(guid)) Log.Error($"No TreeSpecies migration with id {guid}", this);
        return kind;
    }

    public sealed class Entry
    {
        public string oldTreeSpeciesGUID = "";
        [Needed] public TreeKind newTreeKind = null!;
    }
}

/// <summary>The picture of a forest of each kind.</summary>
public sealed class ForestTreeMediator : ComposedSO
{
    public List<Entry> entries = [];

    public Entry? GetEntry(TreeType type) => entries.Find(entry => entry.treeType == type);

    public Sprite? GetForestIcon(TreeType type) => AssetSelector.UseValue<Sprite>(GetEntry(type)?.forestIcon, null);

    public sealed class Entry
    {
        public TreeType treeType;
        [Needed] public AssetSelector forestIcon = null!;
    }
}
