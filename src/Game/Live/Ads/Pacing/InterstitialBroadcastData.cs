using Brackwen;

/// <summary>A good moment for an advertisement.</summary>
public readonly struct InterstitialBroadcastData(InterstitialAdTriggerTypes triggerType, Action? finalAction = null) : IBroadcastData
{
    public readonly InterstitialAdTriggerTypes TriggerType = triggerType;

    /// <summary>Goes on when it is over.</summary>
    public readonly Action? FinalAction = finalAction;
}
