using Brackwen.MachineFeatureV2;
using BrackwenTreeSystem;
using Engine;
using OstrelExtra.Composition;

namespace Brackwen.PrestigeFeature;

/// <summary>What a factory level brings. Machines and blueprints know their level themselves.</summary>
public sealed class PrestigeNews : ComposedSO
{
    [Needed] public Prestige targetPrestige = null!;
    public BlueprintManager? blueprintManager;

    public List<Supervisor> supervisors = [];
    public List<TreeKind> treeKinds = [];

    private IReadOnlyList<IMachineData_2025>? _machines;
    private IReadOnlyList<Blueprint>? _blueprints;

    public IReadOnlyList<IMachineData_2025> Machines =>
        _machines ??= [.. World.ContentReferencing.MachineSystem.AllMachines
            .Where(machine => machine.UnlockModule.MinPrestigeIndexRequired == targetPrestige.Index)];

    public IReadOnlyList<Supervisor> Supervisors => supervisors;

    public IReadOnlyList<TreeKind> TreeKinds => treeKinds;

    /// <summary>The plans whose houses can be ordered, whether or not their island is open.</summary>
    public IReadOnlyList<Blueprint> Blueprints =>
        _blueprints ??= [.. (blueprintManager?.Blueprints ?? [])
            .Where(blueprint => GetBlueprintMinPrestigeIndex(blueprint) == targetPrestige.Index)];

    /// <summary>The factory level from which on the player can collect its pieces.</summary>
    public static int GetBlueprintMinPrestigeIndex(Blueprint blueprint) => blueprint.FirstFactory ?? 0;

    public int GetTotalNewFeatureCount() => Machines.Count + supervisors.Count + treeKinds.Count + Blueprints.Count;
}
