using Varrow;
using Varrow.Idle;
using Village.Island;

/// <summary>The way to the village and back, and from one island to the next.</summary>
public sealed class VillageToggle : ADataProvider
{
    private static readonly string[] Filters = ["default", "state"];

    private VillageManager? _manager;

    public override IReadOnlyList<string> BindingFilters => Filters;

    /// <summary>The player has the houses and the coins for the next island.</summary>
    public bool AnyCanUnlock => Islands.Any(static island => !island.IsUnlocked && island.CanUnlocked);

    /// <summary>Something waits on another island.</summary>
    public bool HasNoti => AnyCanUnlock || Islands.Any(static island => island is { IsUnlocked: true, IsActive: false, HasNoti: true });

    private IReadOnlyList<Island> Islands => _manager?.Islands ?? [];

    /// <summary>Leads to the village or back. Wired to the village button.</summary>
    public void Toggle()
    {
        if (VillageVisual.Current is not { } village) return;
        bool isGoing = !village.IsVisited;
        BlockUIStatics.RegisterBlocker(this);
        // The rules for advertisements know both ways by each other's names.
        InterstitialBroadcastData.Tell(isGoing ? InterstitialAdTriggerTypes.SwitchToMainFromVillage : InterstitialAdTriggerTypes.SwitchToVillageFromMain);
        if (isGoing) village.Activate(() => Arrive(CameraMode.Village));
        else village.Deactivate(() => Arrive(CameraMode.World));
    }

    /// <summary>Leads to the next island that is open, and from the last one to the first.</summary>
    public void ToggleLands() => _manager?.SetIslandIndex((_manager.CurrentIslandIndex + 1) % Islands.Count(static island => island.IsUnlocked));

    protected override void OnEnabled()
    {
        _manager = World.Shown?.VillageManager;
        foreach (Island island in Islands)
        {
            this.Listen(island.OnUnlockChanged, TriggerChangedAll);
            this.Listen(island.OnStatusChanged, TriggerChangedAll);
        }
    }

    protected override void OnDisabled() => BlockUIStatics.UnregisterBlocker(this);

    private void Arrive(CameraMode mode)
    {
        BlockUIStatics.UnregisterBlocker(this);
        // A sheet stays behind with what it is about. The camera that shows that is off later, and would go on showing it.
        SheetController.Instance?.Dismiss(true);
        GameplayVariables.Instance.SetCameraMode(mode);
    }
}
