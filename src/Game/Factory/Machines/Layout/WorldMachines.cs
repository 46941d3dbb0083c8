using Brackwen.MachineFeatureV2;
using GameFrameworkV1;

public static class WorldMachines
{
    private static readonly MachineSystem None = new();

    extension(WorldContentReferencing contents)
    {
        /// <summary>All machines of the world; empty where there are none.</summary>
        public MachineSystem MachineSystem =>
            contents.WorldIfAny?.Keep(static world => world.FindBeside<MachineSystem>().FirstOrDefault() ?? None) ?? None;
    }
}
