using Engine;
using OstrelExtra.Composition;

namespace Brackwen.ExecutingFeature;

/// <summary>Does one after another.</summary>
public sealed class AssetExecutable_Sequence : AbstractAssetExecutable
{
    public List<AbstractAssetExecutable> assetExecutables = [];

    /// <summary>While this is not met, nothing happens.</summary>
    public AConditionCSO? progressCondition;

    protected override void DoExecute()
    {
        if (progressCondition is { Meets: false }) return;
        assetExecutables.ExecuteAll();
    }
}

/// <summary>Draws by chance how many logs the next offer brings.</summary>
public sealed class AssetExecutable_SetDoubleValue : AbstractAssetExecutable
{
    [Needed] public DoubleCSO logRewardAmountRandomizer = null!;
    [Needed] public VariableDoubleCSO logRewardAmount = null!;

    protected override void DoExecute() => logRewardAmount.SetCurrentValue(logRewardAmountRandomizer.Value);
}

/// <summary>Changes a flag.</summary>
public sealed class AssetExecutable_SwitchBoolValue : AbstractAssetExecutable
{
    [Needed] public VariableBoolCSO variableBoolCso = null!;
    public Modes mode;

    /// <summary>For <see cref="Modes.Set"/>.</summary>
    public bool setValue;

    public enum Modes
    {
        Flip = 0,
        Set = 1,
    }

    protected override void DoExecute() => variableBoolCso.SetCurrentValue(mode == Modes.Set ? setValue : !variableBoolCso.Value);
}
