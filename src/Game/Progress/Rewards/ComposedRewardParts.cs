using Engine;
using OstrelExtra.Composition;
using Qxv.AssetManager;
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

public sealed class RewardCSOAmount_Value : ARewardCSOAmount
{
    [Authored, Needed] private ValueCSO _value = null!;

    protected override IEnumerable<ValueCSO?> Sources => [_value];

    public override bool GetAmount(double? inValue, out double value)
    {
        value = inValue ?? _value.NumberValue;
        return true;
    }
}

/// <summary>Draws the amount anew each time the reward is given.</summary>
public sealed class RewardCSOAmount_Range : ARewardCSOAmount
{
    public double min, max;

    public double Min => min;
    public double Max => max;

    public override bool GetAmount(double? inValue, out double value)
    {
        value = Math.Round(min + (max - min) * GameRandom.Value);
        return true;
    }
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

/// <summary>What the houses of the village earn in some time.</summary>
public sealed class RewardCSOAmount_TimeTravelVillage : ARewardCSOAmount
{
    /// <summary>In seconds.</summary>
    public double timeTravel;

    public override bool GetAmount(double? inValue, out double value)
    {
        value = Math.Round(World.VillageManager?.GetTimeTravelValue(inValue ?? timeTravel) ?? 0);
        return value > 0;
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

public sealed class RewardCSOName_RangedAmount : ARewardCSOName
{
    [Needed] public RewardCSOAmount_Range amount = null!;
    [LocaleKey] public string nameKey = "";
    [LocaleKey] public string upToKey = "";

    public override string GetName() => $"{T._(nameKey)} ({string.Format(T._(upToKey), amount.Max)})";
}

public sealed class RewardCSOName_MaterialBundle : ARewardCSOName
{
    [Needed] public RewardCSOExtra_MaterialBundle bundleExtra = null!;

    public override string GetName() => Describe(1);

    public override string GetFullName(IComposedReward reward, double amount) => string.Format(fullNameFormat, Describe(amount), amount);

    private string Describe(double multiplier)
    {
        List<string> parts = [];
        if (bundleExtra.Paints > 0) parts.Add($"{bundleExtra.Paints * multiplier} {T._("Workshop/Paint Bucket")}");
        if (bundleExtra.Nails > 0) parts.Add($"{bundleExtra.Nails * multiplier} {T._("Workshop/Nail Pack")}");
        return string.Join(" + ", parts);
    }
}

/// <summary>Names the reward after whom or what it is for.</summary>
public sealed class RewardCSOName_Auto : ARewardCSOName
{
    public override string GetName() => Unknown;

    public override string GetFullName(IComposedReward reward, double amount) =>
        string.Format(fullNameFormat, reward.PreviewReward.DisplayName ?? Unknown, amount);
}

/// <summary>Says for whom or what a <see cref="RewardCSO"/> is. Others can stand below it.</summary>
public abstract class ARewardCSOExtra : ComposedSO
{
    /// <param name="isPreview">The reward is only shown: nothing may be drawn yet.</param>
    public abstract void ModifyGivingRewardData(IComposedReward reward, bool isPreview, ref GivingRewardData d);

    public static IEnumerable<ARewardCSOExtra> WithNested(ARewardCSOExtra extra) =>
        extra.GetChildren<ARewardCSOExtra>().SelectMany(WithNested).Prepend(extra);
}

public sealed class RewardCSOExtra_Avatar : ARewardCSOExtra
{
    [Needed] public UserAvatarCSO avatar = null!;

    public UserAvatarCSO Avatar => avatar;

    public override void ModifyGivingRewardData(IComposedReward reward, bool isPreview, ref GivingRewardData d) => d.Avatar = avatar;
}

public sealed class RewardCSOExtra_Blueprint : ARewardCSOExtra
{
    [Needed] public Blueprint blueprint = null!;
    public int blueprintPieceIndex = -1;

    public override void ModifyGivingRewardData(IComposedReward reward, bool isPreview, ref GivingRewardData d) =>
        (d.Blueprint, d.BlueprintPieceIndex) = (blueprint, blueprintPieceIndex);
}

public sealed class RewardCSOExtra_MaterialBundle : ARewardCSOExtra
{
    public bool allowOverCapacity;

    /// <summary>How much of each is in one bundle.</summary>
    public double nails, paints;

    public double Nails => nails;
    public double Paints => paints;

    public override void ModifyGivingRewardData(IComposedReward reward, bool isPreview, ref GivingRewardData d)
    {
        d.AllowResourcesOverCapacity = allowOverCapacity;
        d.Nails = nails * d.Amount;
        d.Paints = paints * d.Amount;
    }
}

/// <summary>Anything that can be won.</summary>
public sealed class RewardCSOExtra_Target : ARewardCSOExtra
{
    [Needed] public IRewardTarget target = null!;

    public override void ModifyGivingRewardData(IComposedReward reward, bool isPreview, ref GivingRewardData d) => d.Target = target;
}

public sealed class RewardCSOExtra_SpecificPass : ARewardCSOExtra
{
    public Newpass? pass;

    /// <summary>If <see cref="pass"/> is left out, the nearest pass above the reward gets it.</summary>
    public bool useNearestParentPass;

    public Newpass? Pass => pass ?? (useNearestParentPass ? FindNearestParent<Newpass>() : null);

    public override void ModifyGivingRewardData(IComposedReward reward, bool isPreview, ref GivingRewardData d) => d.Newpass = Pass;
}

/// <summary>The time travel of the shop that comes nearest to some seconds.</summary>
public sealed class RewardCSOExtra_TimeTravelUnit : ARewardCSOExtra
{
    public double unitDuration;
    public WorldSelector targetWorld = new();

    public double UnitDuration => unitDuration;

    public override void ModifyGivingRewardData(IComposedReward reward, bool isPreview, ref GivingRewardData d)
    {
        d.TimeTravelData = RewardCommons.AmountToTimeTravel((targetWorld.GetWorld() ?? World).Shop?.TimeTravels, unitDuration, out _);
        if (d.TimeTravelData?.Config.bonus != unitDuration)
            Logger.Error<RewardCSOExtra_TimeTravelUnit>("Time travel Unit Duration {0}, In Shop {1} not match perfectly", unitDuration,
                d.TimeTravelData?.Config.bonus);
    }
}

public sealed class RewardCSOExtra_VillageStatue : ARewardCSOExtra
{
    [Needed] public VillageStatueVisual villageStatue = null!;

    public override void ModifyGivingRewardData(IComposedReward reward, bool isPreview, ref GivingRewardData d) => d.VillageStatue = villageStatue;
}

/// <summary>What stands behind the reward in a list.</summary>
public sealed class RewardCSOCustom_Background : SpriteCSO
{
    public AssetSelector background = new();

    public override Sprite? Value => AssetSelector.UseValue<Sprite>(background);
}

public sealed class RewardCSOCustom_NameColor : ColorCSO
{
    public Color value;

    public override Color Value => value;
}
