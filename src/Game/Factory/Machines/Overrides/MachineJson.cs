/*
 * Describes the JSON texts that change a machine's rules, and turns them into configs and
 * formulas. A nullable value that the text leaves out is null, by which MachineOverrideModule
 * knows to keep the authored one.
 */
using System.Text.Json;
using GameFrameworkV1;

namespace Brackwen.MachineFeatureV2;

/// <summary>
/// The serializer matches names exactly by default, so texts must spell the keys as they stand
/// here, costForumla included.
/// </summary>
public sealed record MachineProcessDurationUpgradeJson(
    int? maxLevelIndex, string? valueFormula, string? costForumla, List<MachineProcessDurationEvolveJson>? evolves);

/// <param name="requiredSupervisorLevels">By the factory level; none if nobody is asked.</param>
public sealed record MachineProcessDurationEvolveJson(int evolveLevel, int evolveVisualIndex, List<int>? requiredSupervisorLevels)
{
    public MachineEvolveConfig Create(Supervisor? manager) => new()
    {
        evolveLevel = evolveLevel,
        evolveVisualIndex = evolveVisualIndex,
        supervisorRequirements = manager != null && requiredSupervisorLevels is { Count: > 0 } levels
            ? [new() { supervisor = manager, requiredSupervisorLevels = [.. levels] }]
            : [],
    };
}

public sealed record MachineIncomeUpgradeJson(string? valueFormula);

public sealed record MachineUnlockJson(int? minPrestigeIndexRequired);

internal static class MachineJson
{
    /// <exception cref="JsonException">Says what can't be read.</exception>
    public static T? Read<T>(string json) where T : class => JsonSerializer.Deserialize<T>(json);

    /// <summary>
    /// Null for a missing or empty formula lets callers fall back with ??.
    /// </summary>
    public static ICalculator? Formula(string? formula) => string.IsNullOrEmpty(formula) ? null : new BasicCalculator_Formula(formula);
}
