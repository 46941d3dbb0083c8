using Brackwen.MachineFeatureV2;
using Brackwen.PrestigeFeature;
using BrackwenTreeSystem;
using Engine;
using KZRA.Core.MVC;
using Varrow;

/// <summary>The factories of the world, and what the next one brings.</summary>
public sealed class PrestigePopup : Popup
{
    [Needed] public View<PrestigeContainer> view = null!;

    public DesignerEvent? onShown;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        view.Setup(GameplayVariables.Instance.GetActiveWorld()?.PrestigeContainer);
    }

    protected override void OnShown()
    {
        base.OnShown();
        onShown?.Invoke();
    }

    protected override void OnDismissed()
    {
        base.OnDismissed();
        view.TearDown();
    }
}

/// <summary>All factories of a world, and the one that the player can reach next.</summary>
public sealed class PrestigeContainerView : View<PrestigeContainer>
{
    public IReadOnlyList<Prestige>? Prestiges => Data?.prestiges;

    public Prestige? Next => Data?.World?.NextPrestigeInfo;
}

/// <summary>Everything that a factory brings, as one list.</summary>
public sealed class PrestigeNewsView : View<PrestigeNews>
{
    public IReadOnlyList<object> AllNewFeatures => Data is { } news ? [.. news.Machines, .. news.Supervisors, .. news.TreeKinds, .. news.Blueprints] : [];
}

/// <summary>One thing that a factory brings: a machine, a manager or a kind of tree.</summary>
public sealed class PrestigeItemView : View<object>
{
    public bool IsMachine => Data is IMachineData_2025;

    public bool IsSupervisor => Data is Supervisor;

    public bool IsTreeKind => Data is TreeKind;

    public string? DisplayName => Data switch
    {
        IMachineData_2025 machine => machine.DisplayModule.DisplayName,
        Supervisor manager => manager.DisplayModule?.DisplayName,
        TreeKind tree => tree.VisualConfig.DisplayName,
        _ => null,
    };

    public Sprite? Icon => Data switch
    {
        IMachineData_2025 machine => machine.DisplayModule.AllSkins[0].BigIcon,
        Supervisor manager => manager.DisplayModule?.Icon,
        _ => null,
    };
}
