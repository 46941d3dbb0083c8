/*
 * Gives a group's header its colour, black unless set, and its icon, asked of AssetSelector at
 * each read.
 */
using Engine;
using Qxv.AssetManager;

/// <summary>How a group of places looks.</summary>
public sealed class LeaderboardGroupIndexVisualConfig
{
    public AssetSelector headerIcon = new();
    public Color headerColor = Color.Black;

    public Sprite? HeaderIcon => AssetSelector.UseValue<Sprite>(headerIcon);

    public Color HeaderColor => headerColor;
}
