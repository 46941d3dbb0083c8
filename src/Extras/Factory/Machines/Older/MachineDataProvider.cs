using Brackwen.MachineFeatureV2;
using Engine;
using Varrow;

namespace Brackwen.MachineFeature_Old;

/// <summary>Shows a machine to bindings, without a view of its own.</summary>
public sealed class MachineDataProvider : ADataProvider
{
    [Needed] public MachineDataCSO machineData = null!;

    public IMachineData_2025 Data => machineData;

    protected override void OnEnabled()
    {
        this.Listen(machineData.World.OnPrestiged, TriggerChangedAll);
        this.Listen(machineData.UnlockModule.IsActive, TriggerChangedAll);
        TriggerChangedAll();
    }
}
