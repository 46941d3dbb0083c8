using GameFrameworkV1;

namespace Brackwen.MachineFeatureV2;

/// <summary>Whether and for what the player gets a machine.</summary>
public interface IMachineUnlockModule
{
    /// <summary>It is there without being bought, in every factory.</summary>
    bool PreUnlocked { get; }

    /// <summary>The player may have it and can pay for it.</summary>
    IBool Unlockable { get; }
    ICondition UnlockCondition { get; }

    /// <summary>It only fits into a later factory.</summary>
    IBool RequiredNewFactory { get; }
    ISpendablesConsumer SpendabledConsumer { get; }
    INumber UnlockCost_Cash { get; }
    IBool IsUnlocked { get; }
    IBool IsActive { get; }

    /// <summary>The lowest factory level that has the machine.</summary>
    int MinPrestigeIndexRequired { get; }

    /// <summary>In this factory or an earlier one, as it was when the factory or the game began.</summary>
    IBool HasEverUnlocked { get; }

    /// <summary>The highest factory level in which it was unlocked; -1 if it never was.</summary>
    INumber HighestPrestigeUnlocked { get; }
    event Action<IMachineUnlockModule> OnUnlocked;
    void Unlock();
    void ResetUnlock();
}
