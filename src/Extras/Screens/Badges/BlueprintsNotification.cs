using Varrow.Idle;

/// <summary>The badge of the plans: one can be drawn or made better.</summary>
public sealed class BlueprintsNotification : AUINotification
{
    private static readonly string[] Filters = ["default", "dynamic", "interval"];

    public override IReadOnlyList<string> BindingFilters => Filters;

    public ConstructionManager? ConstructionManager => World?.ConstructionManager;

    public bool ShowNoti { get; private set; }

    protected override void OnWorldSet() => Recalc();

    protected override void Follow(World world, Listening listening)
    {
        if (ConstructionManager is not { } workshop) return;
        listening.Begin(world.AmountOf(Currency.BizPoint), RecalcAndTell);
        listening.Begin(world.AmountOf(Currency.Reputation), RecalcAndTell);
        listening.Begin(workshop.OnAnyBlueprintChanged, RecalcAndTell);
    }

    private void RecalcAndTell()
    {
        Recalc();
        RebindAll();
    }

    private void Recalc() => ShowNoti = ConstructionManager?.Blueprints.Blueprints.Any(static blueprint => blueprint.CanUnlockOrUpgrade) == true;
}
