using Engine;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

/// <summary>Says how much a <see cref="RewardCSO"/> gives.</summary>
public abstract class ARewardCSOAmount : DoubleCSO
{
    public override double Value => GetAmount(null, out double value) ? value : 0;

    /// <param name="inValue">In place of what is written.</param>
    /// <returns>False if it can't say.</returns>
    public abstract bool GetAmount(double? inValue, out double value);
}

/// <summary>What the factory earns in some time.</summary>
public sealed class RewardCSOAmount_TimeTravelCash : ARewardCSOAmount
{
    /// <summary>In seconds.</summary>
    public double timeTravel;

    public WorldSelector worldSelector = new();

    public double TimeTravel => timeTravel;

    public override bool GetAmount(double? inValue, out double value)
    {
        World? world = worldSelector.GetWorld() ?? WorldIfAny;
        value = Math.Round(world?.GetTimeTravelValue(inValue ?? timeTravel) ?? 0);
        return world != null;
    }
}

/// <summary>An amount of business points: more in a factory where everything costs more.</summary>
public sealed class RewardCSOAmount_BizPoint : ARewardCSOAmount
{
    public double amount;
    public WorldSelector worldSelector = new();
    public bool useWorldMultiplier;
    public bool useCustomMultiplier;
    public DoubleCSO? customMultiplier;

    public override bool GetAmount(double? inValue, out double value)
    {
        double multiplier = 1;
        if (useWorldMultiplier && Universe.Current is { } active)
            multiplier = (worldSelector.GetWorld() ?? WorldIfAny ?? active).Parameters.BizPointMultCommon.Value;
        if (useCustomMultiplier && customMultiplier != null) multiplier *= customMultiplier.Value;
        value = Math.Round((inValue ?? amount) * multiplier);
        return true;
    }
}

/// <summary>Says how a <see cref="RewardCSO"/> is called.</summary>
public abstract class ARewardCSOName : StringCSO
{
    protected const string Unknown = "__UNKNOWN__";

    /// <summary>Takes the name and the amount.</summary>
    public string fullNameFormat = "{0} x{1}";

    public override string Value => GetName();

    public abstract string GetName();

    public virtual string GetFullName(IComposedReward reward, double amount) => string.Format(fullNameFormat, GetName(), amount);
}

public sealed class RewardCSOName_Specific : ARewardCSOName
{
    [LocaleKey] public string nameKey = "";

    public override string GetName() => T._(nameKey);
}

/// <summary>Says for whom or what a <see cref="RewardCSO"/> is. Others can stand below it.</summary>
public abstract class ARewardCSOExtra : ComposedSO
{
    /// <param name="isPreview">The reward is only shown: nothing may be drawn yet.</param>
    public abstract void ModifyGivingRewardData(IComposedReward reward, bool isPreview, ref GivingRewardData d);

    public static IEnumerable<ARewardCSOExtra> WithNested(ARewardCSOExtra extra) =>
        extra.GetChildren<ARewardCSOExtra>().SelectMany(WithNested).Prepend(extra);
}

/// <summary>Anything that can be won.</summary>
public sealed class RewardCSOExtra_Target : ARewardCSOExtra
{
    [Needed] public IRewardTarget target = null!;

    public override void ModifyGivingRewardData(IComposedReward reward, bool isPreview, ref GivingRewardData d) => d.Target = target;
}

public sealed class RewardCSOCustom_NameColor : ColorCSO
{
    public Color value;

    public override Color Value => value;
}
