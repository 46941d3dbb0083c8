using Varrow;

/// <summary>Lets videos fail to come, or come late.</summary>
public sealed class DebugPanel_Mediation : ADataProvider
{
    private static EditorMediationSettings Ads => EditorMediationSettings.Instance;

    /// <summary>How likely a video of any kind is, from 0 to 1.</summary>
    public float Chance => Ads.rewardedHit;

    /// <summary>In seconds.</summary>
    public float Delay => Ads.rewardedLatencyMax;

    /// <summary>Opens the page that fetches and shows them one by one.</summary>
    public void ShowMediationPopup() => PopupController.Open<MediationPopup>();

    /// <summary>For the next ones: one that is there already stays.</summary>
    public void SetChance(float chance)
    {
        Ads.interstitialHit = Ads.rewardedHit = chance;
        TriggerChangedAll();
    }

    /// <inheritdoc cref="SetChance"/>
    public void SetDelay(float seconds)
    {
        (Ads.interstitialLatencyMin, Ads.interstitialLatencyMax) = (Ads.rewardedLatencyMin, Ads.rewardedLatencyMax) = (seconds, seconds);
        TriggerChangedAll();
    }
}
