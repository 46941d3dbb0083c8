using Engine;
using OstrelExtra.Composition;
using Varrow;

[DeclaredOnly]
public sealed class SmallStarterPackPopup : Popup
{
    public sealed class Data
    {
        public bool autoClaim;
    }
}

/// <summary>Offers the small starter pack whenever the player comes into a world, as long as a condition is met.</summary>
public sealed class SmallStarterPackPopupShowCSO : ComposedSO
{
    [Authored, Needed] private ConditionGroupCSO _condition = null!;

    public ConditionGroupCSO Condition => _condition;

    protected override bool DoHasPersistentData => false;

    /// <summary>Opens the pack, whether it is on offer or not.</summary>
    public void ShowAndClaim() => Offer(new() { autoClaim = true });

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(WorldVisual.OnShown, OnWorldShown);
    }

    private static void Offer(SmallStarterPackPopup.Data? data) =>
        PopupQueuer.Instance.Queue(new(typeof(SmallStarterPackPopup)) { data = data });

    private void OnWorldShown(WorldVisual visual)
    {
        if (Condition.Meets) Offer(null);
    }
}
