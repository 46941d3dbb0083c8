/*
 * Sorts the player into a spending group by a short name from the remote configuration. Each
 * resume looks the name up in a table and passes the result to SetPayerType, which stores it and
 * tells listeners. Waking up and a data reset write the group directly, so listeners hear nothing
 * of those.
 */
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;

/// <summary>How much the player has spent so far, as the publisher sees it.</summary>
public sealed class LTEOfferPayerGroupCSO : ComposedSO
{
    public enum PayerTypes
    {
        IsNonPayer = 0,
        IsPayer_Small = 1,
        IsPayer_Medium = 2,
        IsPayer_High = 3,

        /// <summary>Has paid, but not for a long time.</summary>
        IsPayer_Dormant = 4,
        IsPayer_Dormant_High = 5,
    }

    /// <summary>
    /// Matching is case-sensitive: "high" is found, "High" is not. Both "dorm" and "dorm_small"
    /// give IsPayer_Dormant.
    /// </summary>
    private static readonly Dictionary<string, PayerTypes> Names = new()
    {
        ["non"] = PayerTypes.IsNonPayer,
        ["small"] = PayerTypes.IsPayer_Small,
        ["med"] = PayerTypes.IsPayer_Medium,
        ["high"] = PayerTypes.IsPayer_High,
        ["dorm"] = PayerTypes.IsPayer_Dormant,
        ["dorm_small"] = PayerTypes.IsPayer_Dormant,
        ["dorm_high"] = PayerTypes.IsPayer_Dormant_High,
    };

    /// <summary>Events and pigs have groups of their own.</summary>
    public string remoteConfigKey = "LTEOfferPayerGroupConfig";

    public CallbackList<LTEOfferPayerGroupCSO> OnPayerTypeChanged { get; set; } = new();

    public PayerTypes PayerType { get; private set; }

    public void SetPayerType(PayerTypes type)
    {
        // Resuming with an unchanged group ends here, so listeners run only on a real change.
        if (type == PayerType) return;
        // Stored before the callbacks, so that listeners reading PayerType get the new group.
        PayerType = type;
        OnPayerTypeChanged.Invoke(this);
        Logger.Log<LTEOfferPayerGroupCSO>("PayerType set to {0}", type);
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        // Holds until a known name arrives; without this line the enum's zero, IsNonPayer, would
        // apply.
        PayerType = PayerTypes.IsPayer_High;
    }

    protected override void DoRedataReset()
    {
        base.DoRedataReset();
        PayerType = PayerTypes.IsNonPayer;
    }

    protected override void DoResume()
    {
        base.DoResume();
        GetRemoteSegmentation();
    }

    /// <summary>Without a word that it knows, the player stays where they are.</summary>
    private void GetRemoteSegmentation()
    {
        // With no configuration to ask, the group stays and no error is logged.
        if (MeridelSDKRootObject.Instance?.RemoteConfig is not { } config) return;
        if (!config.GetValue(remoteConfigKey, out object? group))
            Logger.Error<LTEOfferPayerGroupCSO>("Fetch remote config failed");
        else if (group is string name && Names.TryGetValue(name, out PayerTypes type))
            SetPayerType(type);
        else
            Logger.Error<LTEOfferPayerGroupCSO>("Fetch remote config invalid: {0}, fallback to previous value", group);
    }
}
