using BrackwenTreeSystem;
using OstrelExtra.Composition;

/// <summary>The root of what a world is composed of.</summary>
public sealed class WorldCompositions : ComposedSO
{
    public TreeSystem TreeSystem { get; private set; } = null!;

    /// <summary>The boosts at the top right of the screen.</summary>
    public TopRightPowerUpButtonContainerCSO TopRight { get; private set; } = null!;

    public IReadOnlyList<MainUIElementCSO> MainUIElements { get; private set; } = [];

    public DynamicFactorySummaryCSO DynamicFactorySummary { get; private set; } = null!;

    protected override void DoWakeUp()
    {
        TreeSystem = RequireChild<TreeSystem>();
        TopRight = RequireChild<TopRightPowerUpButtonContainerCSO>();
        DynamicFactorySummary = RequireChild<DynamicFactorySummaryCSO>();
        MainUIElements =
            [.. GameDomain.GetAllAssetContents().OfType<MainUIElementCSO>().Where(element => element.ShouldShowInWorld(World))];
        base.DoWakeUp();
    }
}
