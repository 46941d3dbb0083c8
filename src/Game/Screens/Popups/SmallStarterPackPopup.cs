using Engine;
using OstrelExtra.Composition;
using Varrow;

/// <summary>Bundles for players who have just begun. Each lies there until it is taken.</summary>
public sealed class SmallStarterPackPopup : Popup
{
    private const string Context = "small_starter_pack";

    public sealed class Data
    {
        /// <summary>What costs nothing is the player's as soon as they see it.</summary>
        public bool autoClaim;
    }

    protected override void OnShown()
    {
        base.OnShown();
        if (PopupData is not Data { autoClaim: true }) return;
        using RewardContextual.RewardContextScope scope = new(Context);
        foreach (RewardBundleCSOView bundle in Object.GetAllInChildren<RewardBundleCSOView>(true))
            if (bundle.Data?.Rewardable is { Meets: true }) bundle.OnClaimPress();
    }
}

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
