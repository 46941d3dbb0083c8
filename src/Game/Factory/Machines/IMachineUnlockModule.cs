using GameFrameworkV1;

namespace Brackwen.MachineFeatureV2;

/// <summary>Whether and for what the player gets a machine.</summary>
public interface IMachineUnlockModule
{
    IBool IsUnlocked { get; }
    INumber UnlockCost_Cash { get; }

    /// <summary>The lowest factory level that has the machine.</summary>
    int MinPrestigeIndexRequired { get; }
}
