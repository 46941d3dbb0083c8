using Brackwen;
using Brackwen.MachineFeatureV2;
using Brackwen.PrestigeFeature;
using Engine;
using KZRA.Core.CallbackLists;

namespace Varrow.Idle;

// The factory level: whoever buys the next one begins the factory anew, and earns more from then on.
public sealed partial class World
{
    /// <summary>Raised before the world rises, while the old level still holds.</summary>
    public CallbackList OnBeforePrestige { get; set; } = new();

    /// <summary>What hangs on the level changes now.</summary>
    public CallbackList OnPrestiged { get; set; } = new();

    public CallbackList OnAfterPrestige { get; set; } = new();

    /// <summary>Counts from 0.</summary>
    [field: Saved("prestigeLevel")] public int PrestigeIndex { get; private set; }

    /// <summary>The level that the player has paid for and not reached yet, or 0.</summary>
    [field: Saved("PendingPrestigeIndex")] public int PendingPrestigeIndex { get; private set; }

    public Prestige? CurrentPrestigeInfo => PrestigeContainer.Get(PrestigeIndex);

    /// <summary>Null on the last level.</summary>
    public Prestige? NextPrestigeInfo => PrestigeContainer.Get(PrestigeIndex + 1);

    /// <summary>The player has still to buy the first machine of this level. Those that cost nothing came along.</summary>
    public bool IsBare => ContentReferencing.MachineSystem.AllMachines is { Count: > 0 } machines
        && !machines.Any(static machine => machine.UnlockModule is { IsUnlocked.Value: true, UnlockCost_Cash.Value: > 0 });

    private int MaxPrestigeIndex => Math.Max(PrestigeContainer.MaxIndex, 0);

    /// <summary>
    /// From now on the level is owed to the player: should the program end before it is reached, the next start leads there.
    /// </summary>
    public void SetPendingPrestigeIndex(int index) => PendingPrestigeIndex = index;

    public void SetPrestigeIndex(int index)
    {
        index = Math.Clamp(index, 0, MaxPrestigeIndex);
        if (index == PrestigeIndex) return;
        Logger.Log<World>("Prestiging world {0} to i#{1}...", Index, index);
        GameplayStatics.IsSavingBlocked_ByWorldPrestige = true;
        try
        {
            OnBeforePrestige.Invoke();
            PrestigeIndex = index;
            RepeatConditionalParametersActivation();
            ApplyPrestigeBoost();
            OnPrestiged.Invoke();
            TellFactory();
            Analytics.OnPrestiged(this);
            OnAfterPrestige.Invoke();
            PendingPrestigeIndex = 0;
        }
        finally
        {
            GameplayStatics.IsSavingBlocked_ByWorldPrestige = false;
        }
        SaveLoadStatics.RequestSave(SaveRequestSource.Prestige);
    }

    /// <summary>Reaches a level that was paid for when the program ended.</summary>
    public void FinishPendingPrestige()
    {
        if (PendingPrestigeIndex > PrestigeIndex) SetPrestigeIndex(PendingPrestigeIndex);
        PendingPrestigeIndex = 0;
    }

    public void ApplyPrestigeBoost()
    {
        if (CurrentPrestigeInfo == null) Logger.Error<World>("No Prestige {0}", PrestigeIndex);
        else PrestigeContainer.ApplyPrestigeBoost(PrestigeIndex);
    }

    private void ConditionalParametersActivation()
    {
        foreach (Parameters bundle in parametersCacheList?.ParametersList ?? []) bundle.ConditionalParametersActivation();
    }

    /// <summary>Their conditions may ask for the factory level.</summary>
    private void RepeatConditionalParametersActivation()
    {
        foreach (Parameters bundle in parametersCacheList?.ParametersList ?? []) bundle.DeactivateConditionalActivators();
        ConditionalParametersActivation();
    }

    /// <summary>
    /// Nobody owns a machine that the factory level has no room for: such a save lost its level. A test can bring a machine earlier or later,
    /// but no factory.
    /// </summary>
    internal void RaiseToMachines()
    {
        List<MachineDataCSO> tooHigh =
        [
            .. ContentReferencing.MachineSystem.allMachines
                .Where(machine => machine.UnlockModule.IsUnlocked.Value && FactoryOf(machine) > PrestigeIndex)
                .OrderBy(static machine => machine.UnlockModule.UnlockCost_Cash.Value),
        ];
        if (tooHigh.Count == 0) return;
        PrestigeIndex = tooHigh.Max(FactoryOf);
        Log.Info($"PostLoadCheck: Machine unlocked surpassing prestige. {string.Join(", ", tooHigh)}. Prestiging to index {PrestigeIndex}");

        static int FactoryOf(MachineDataCSO machine) =>
            Math.Min(machine.unlockModuleConfig.minPrestigeIndexRequired, machine.UnlockModule.MinPrestigeIndexRequired);
    }
}
