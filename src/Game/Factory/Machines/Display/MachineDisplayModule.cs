using GameFrameworkV1;

namespace Brackwen.MachineFeatureV2;

/// <summary>How a machine is called and what it looks like.</summary>
public interface IMachineDisplayModule
{
    string DisplayName { get; }
    IString DisplayNameString { get; }
    string ShortDisplayName { get; }
    string Description { get; }
    IMachineDisplayUI DisplayUI { get; }
    IReadOnlyList<MachineSkin> AllSkins { get; }
    MachineSkin? CurrentSkin { get; }
    event Action<IMachineDisplayModule> OnCurrentSkinChanged;
}
