using Engine;

namespace Brackwen.MachineFeature_Old;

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
