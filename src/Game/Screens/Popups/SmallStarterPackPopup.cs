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
