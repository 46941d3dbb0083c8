using OstrelExtra.Composition;

namespace Brackwen.ExecutingFeature;

/// <summary>Has things done whenever one of the named clocks strikes.</summary>
public sealed class AssetExecutor_OnITimedExecutor : AssetExecutor
{
    public List<AssetTimedExecutor> assetTimedExecutors = [];

    /// <summary>While this is not met, nothing happens.</summary>
    public AConditionCSO? allowCondition;

    protected override void DoResume()
    {
        base.DoResume();
        foreach (AssetTimedExecutor executor in assetTimedExecutors) Listen(executor.OnExecuted, OnTimedExecuted);
    }

    private void OnTimedExecuted(ITimedExecutor executor)
    {
        if (allowCondition is null or { Meets: true }) ExecuteAll();
    }
}
