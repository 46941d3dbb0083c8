using Engine;
using GameFrameworkV1;
using KZRA.Supports.AssetSupply;
using Varrow;

namespace Brackwen.PrestigeFeature;

/// <summary>How the player sees a factory level.</summary>
public sealed class PrestigeVisualConfig : AssetContentSaveless
{
    [LocaleKey] public string title = "";
    [LocaleKey] public string desc = "";
    public SupplySelector<Sprite> iconSelector = new();

    /// <summary>What the player may look forward to.</summary>
    public Sprite? picture;

    /// <summary>What stands on the hall: what the factory is proud of, and a board in its colour.</summary>
    public Model? emblem, board;

    public string LocalizedTitleKey => title;

    public string Title => T._(title);

    /// <summary>In English.</summary>
    public string Title_en => T._D(title);

    public string Desc => T._(desc);

    public ISupplySelector<Sprite> IconSelector => iconSelector;

    public Sprite? Picture => picture.OrNull();

    public Model? Emblem => emblem;

    public Model? Board => board;
}
