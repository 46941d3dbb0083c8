using Brackwen.ForestFeature;
using Brackwen.MachineFeatureV2;
using Engine;
using GameFrameworkV1;
using Varrow;

namespace Brackwen.Features.GameAnalytics.AF_Progress;

/// <summary>A machine or a forest whose opening counts as a step of the player.</summary>
public sealed class ProgressSubMapping
{
    [Needed] public AssetContent key = null!;

    /// <summary>What reports call the step.</summary>
    public string progressSub = "";
}

/// <summary>Reports the steps of the player when they happen; each later report names the last one.</summary>
public sealed class AFProgressAnalyticsSenderAsset : AssetContent
{
    private const string SavedKey = "ProgressSub";

    public List<ProgressSubMapping> progressSubMappings = [];

    /// <summary>Without one, what the device knows from earlier.</summary>
    public string ProgressSub { get; private set; } = "";

    protected override void DoReset()
    {
        base.DoReset();
        ProgressSub = Analytics.MainWorldProgress;
    }

    protected override void DoResume()
    {
        base.DoResume();
        foreach (ProgressSubMapping step in progressSubMappings)
        {
            if (step.key is IMachineData_2025 machine) Listen(machine.UnlockModule.OnUnlocked, OnMachineUnlocked);
            if (step.key is Forest2 forest) Listen(forest.OnUnlockChanged, OnForestChanged);
        }
    }

    protected override void DoSave(PersistentData data)
    {
        base.DoSave(data);
        data.Set(SavedKey, ProgressSub);
    }

    protected override void DoLoad(PersistentData data)
    {
        base.DoLoad(data);
        if (data.Get(SavedKey, "") is { Length: > 0 } saved) Analytics.MainWorldProgress = ProgressSub = saved;
    }

    private void OnMachineUnlocked(IMachineUnlockModule unlocked) =>
        Send(progressSubMappings.Find(step => (step.key as IMachineData_2025)?.UnlockModule == unlocked));

    private void OnForestChanged(Forest2 forest)
    {
        if (forest.Unlockable.IsUnlocked.Value) Send(progressSubMappings.Find(step => step.key == forest));
    }

    private void Send(ProgressSubMapping? step)
    {
        if (step == null) return;
        Analytics.MainWorldProgress = ProgressSub = step.progressSub;
        Analytics.SendAnalytics_AF_Progress(step.progressSub);
    }
}
