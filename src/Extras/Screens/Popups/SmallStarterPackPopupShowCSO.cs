using Engine;
using OstrelExtra.Composition;

/// <summary>Offers the small starter pack whenever the player comes into a world, as long as a condition is met.</summary>
public sealed class SmallStarterPackPopupShowCSO : ComposedSO
{
    [field: Authored, Needed] public ConditionGroupCSO Condition { get; } = null!;

    /// <summary>Opens the pack, whether it is on offer or not.</summary>
    public void ShowAndClaim() => Offer(new() { autoClaim = true });

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(WorldVisual.OnShown, OnWorldShown);
    }

    private static void Offer(SmallStarterPackPopup.Data? data) =>
        PopupQueuer.Instance.Queue(new(typeof(SmallStarterPackPopup)) { data = data });

    private void OnWorldShown()
    {
        if (Condition.Meets) Offer(null);
    }
}
