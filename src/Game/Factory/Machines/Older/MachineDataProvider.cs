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

/// <summary>What machines were before. Whoever still asks for their numbers is told that there are none.</summary>
public sealed class MachineDataSO_Old
{
    private MachineDataSO_Old() { }

    /// <returns>The data itself.</returns>
    public static T LogAccess<T>(T data, string extra, EngineObject? context = null)
    {
        Logger.Error<MachineDataSO_Old>(context, "This data is obsolete and should not be accessed: {0} ({1}). {2}", data, typeof(T).Name, extra);
        return data;
    }
}
