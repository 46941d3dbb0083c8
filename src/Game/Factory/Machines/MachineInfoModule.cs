using Brackwen.MachineFeature_Old;
using Engine;

namespace Brackwen.MachineFeature_Old
{
    /// <summary>The names of the first machines, by which the makers' servers know them. Others need none.</summary>
    public enum MachineType
    {
        None = 0,
        Debarking_1 = 1,
        Debarking_2 = 2,
        Canting_1 = 3,
        Canting_2 = 4,
        Canting_3 = 5,
        Resawing_1 = 6,
        Resawing_2 = 7,
        Resawing_3 = 8,
        Sanding_1 = 9,
        Sanding_2 = 10,
        Sanding_3 = 11,
    }

    /// <summary>What a machine is there for.</summary>
    [Flags]
    public enum MachineFilterType
    {
        InGroup = 1,
        InChain = 2,
        PreProcess = 4,
        Process = 8,
        Bundle = 16,
    }

    public static class MachineFilterTypeExt
    {
        /// <summary>The machine turns wood into something else, rather than packing it.</summary>
        public static bool IsMainMachine(this MachineFilterType prop) => prop.Contains(MachineFilterType.PreProcess | MachineFilterType.Process);

        /// <summary>Whether the two have something in common.</summary>
        public static bool Contains(this MachineFilterType prop, MachineFilterType prop2) => (prop & prop2) != 0;

        /// <summary>Whether the filter says anything at all.</summary>
        public static bool IsAll(this MachineFilterType prop) => ((int)prop & 31) != 0;
    }
}

namespace Brackwen.MachineFeatureV2
{
    public sealed class MachineInfoModuleConfig
    {
        /// <summary>The short id that reports show.</summary>
        [Needed] public string localDevID = "";

        /// <summary>A name for developers; the short id, if empty.</summary>
        public string devName = "";
        public MachineType machineType;
        public MachineFilterType filterType;
    }

    /// <summary>Which machine it is.</summary>
    public interface IMachineInfoModule
    {
        string ID { get; }
        string LocalDevID { get; }
        string DevName { get; }
        MachineType MachineType { get; }
        MachineFilterType FilterType { get; }

        /// <summary>The machine prepares logs for those behind it.</summary>
        bool IsPreprocess { get; }

        /// <summary>-1 outside a group.</summary>
        int IndexInGroup { get; }
        void SetIndexInGroup(int indexInGroup);
    }

    public sealed class MachineInfoModule(MachineInfoModuleConfig config, string id) : IMachineInfoModule
    {
        public string ID => id;
        public string LocalDevID => config.localDevID;
        public string DevName => config.devName.Length > 0 ? config.devName : LocalDevID;
        public MachineType MachineType => config.machineType;
        public MachineFilterType FilterType => config.filterType;
        public bool IsPreprocess => FilterType.Contains(MachineFilterType.PreProcess);
        public int IndexInGroup { get; private set; } = -1;

        public void SetIndexInGroup(int indexInGroup) => IndexInGroup = indexInGroup;
    }
}
