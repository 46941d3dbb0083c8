using Brackwen.ExecutingFeature;
using Brackwen.StorageFeature;
using Brackwen.TimingFeature;
using Brackwen.TransportFeature;
using Engine;
using OstrelExtra.Composition;
using Varrow;

namespace Brackwen.RVOfferFeature;

/// <summary>Logs that a truck brings to the yard, load by load.</summary>
public sealed class RVOffer_MoreLog : RVOffer
{
    /// <summary>The time until it comes, and the time that it stays.</summary>
    public AssetProgressible? hideTimerProgress, showTimerProgress;

    /// <summary>Draws the number of logs.</summary>
    public DoubleCSO? logRewardAmountRandomizer;

    /// <summary>How many logs a video brings.</summary>
    [Needed] public DoubleCSO logRewardAmount = null!;

    /// <summary>Logs that the player has won and no truck has brought yet.</summary>
    [Needed] public VariableDoubleCSO pendingLogAmount = null!;

    public AbstractAssetExecutable? restartTimerExecutable;
    [Needed] public Storage2 truckStorage = null!;

    /// <summary>The truck stops where the first one is filled.</summary>
    public List<Storage2> destStorages = [];

    public AssetProgressible? HideTimerProgress => hideTimerProgress;

    public AssetProgressible? ShowTimerProgress => showTimerProgress;

    public DoubleCSO LogRewardAmount => logRewardAmount;

    public VariableDoubleCSO PendingLogAmount => pendingLogAmount;

    public AbstractAssetExecutable? RestartTimerExecutable => restartTimerExecutable;

    public IStorage2 TruckStorage => truckStorage;

    public IReadOnlyList<IStorage2> DestStorages => destStorages;
}

/// <summary>Sends the logs on their way.</summary>
public sealed class RVOfferExecutable_MoreLogReward : AbstractAssetExecutable
{
    [Needed] public DoubleCSO logRewardAmount = null!;
    [Needed] public VariableDoubleCSO pendingLogAmount = null!;

    protected override void DoExecute() => pendingLogAmount.AddCurrentValue(logRewardAmount.Value);
}

/// <summary>Nothing lies in any of the storages, and vehicles carry nothing.</summary>
public sealed class RVOffer_MoreLogs_StorageEmptyCondition : LookingBoolCSO
{
    /// <summary>A storage with no more logs than this counts as empty.</summary>
    public int few;

    public List<Transport2Group> relatedTransportGroups = [];
    public List<Storage2> relatedStorages = [];

    private IStorage2[] _targetStorages = [];

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        _targetStorages = [.. relatedStorages,
            .. relatedTransportGroups.SelectMany(static group => group.Transporters).Select(static transporter => transporter.Storage)];
    }

    protected override bool Calculate() => Array.TrueForAll(_targetStorages, storage => storage.FilledCount <= few);
}

public sealed class RVOffer_MoreLogView : RVOfferView<RVOffer_MoreLog>
{
    public AssetProgressible? HideTimerProgress => Data?.HideTimerProgress;

    public AssetProgressible? ShowTimerProgress => Data?.ShowTimerProgress;

    public DoubleCSO? LogRewardAmount => Data?.LogRewardAmount;

    public VariableDoubleCSO? PendingLogAmount => Data?.PendingLogAmount;

    public AbstractAssetExecutable? RestartTimerExecutable => Data?.RestartTimerExecutable;

    public IStorage2? TruckStorage => Data?.TruckStorage;

    protected override void Open(RVOffer_MoreLog offer) => PopupController.Open<RVMoreLogs2025_Popup>(offer);
}

public sealed class RVMoreLogs2025_Popup : RVOfferPopup<RVOffer_MoreLog>;
