using Engine;
using OstrelExtra.Composition;
using Qxv.AssetManager;
using Varrow;
using Varrow.Idle;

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
        if (bundleExtra.Paints > 0) parts.Add(T.Words($"{bundleExtra.Paints * multiplier}", T._("Workshop/Paint Bucket")));
        if (bundleExtra.Nails > 0) parts.Add(T.Words($"{bundleExtra.Nails * multiplier}", T._("Workshop/Nail Pack")));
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
