using GameFrameworkV1;
using Varrow.Idle;

namespace Brackwen;

public abstract class AssetResource_CurrencyAbstract : AssetResource_Abstract, ICurrency
{
    /// <summary>The game doesn't use the currency yet.</summary>
    public bool disabled;

    private OverrideConfig? _overrideConfig;

    public CurrencyType_2025 CurrencyType => DoGetCurrencyType();

    public bool IsDisabled => _overrideConfig?.Disabled ?? disabled;

    /// <summary>Diamonds are of use everywhere, others in the world that they belong to.</summary>
    public bool IsUsableIn(World world) => !IsDisabled && (CurrencyType == CurrencyType_2025.Diamond || (WorldIfAny ?? world) == world);

    /// <summary>Sets another configuration, for players who see another version of the game.</summary>
    public void SetOverrideConfig(OverrideConfig? config) => _overrideConfig = config;

    protected abstract CurrencyType_2025 DoGetCurrencyType();

    /// <param name="Disabled">What is written holds, if left out.</param>
    public sealed record OverrideConfig(bool? Disabled);
}
