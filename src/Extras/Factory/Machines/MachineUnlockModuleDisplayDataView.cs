using GameFrameworkV1;
using KZRA.Core.MVC;
using ICondition = GameFrameworkV1.ICondition;

namespace Brackwen.MachineFeatureV2;

/// <summary>Shows how a machine can be bought.</summary>
public sealed class MachineUnlockModuleDisplayDataView : View<IMachineUnlockModule>
{
    public IBool? Unlockable => Data?.Unlockable;
    public ICondition? UnlockCondition => Data?.UnlockCondition;
    public ISpendablesConsumer? SpendabledConsumer => Data?.SpendabledConsumer;
    public IBool? RequiredNewFactory => Data?.RequiredNewFactory;
    public IBool? IsUnlocked => Data?.IsUnlocked;
    public IBool? HasEverUnlocked => Data?.HasEverUnlocked;
    public INumber? HighestPrestigeUnlocked => Data?.HighestPrestigeUnlocked;
}
