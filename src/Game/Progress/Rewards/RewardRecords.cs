using BrackwenTreeSystem;
using Engine;
using Items;
using Village.Island;

/// <summary>Marks what rewards come from.</summary>
public interface IRewardSource;

/// <summary>A source that reports know by name.</summary>
public interface IRewardSourceWithName : IRewardSource
{
    string SourceName { get; }
}

public sealed class SimpleRewardSourceWithName(string sourceName) : IRewardSourceWithName
{
    public string SourceName => sourceName;
}

/// <summary>A reward that is about to be given.</summary>
public struct GivingRewardData
{
    public IRewardSource? Source;
    public RewardType Type;

    /// <summary>How much or how many of its type.</summary>
    public double Amount;

    /// <summary>Null leaves it to the type, or to chance.</summary>
    public IRewardTarget? Target;

    /// <summary>The island that a gift unlocks.</summary>
    public Island? VillageIsland;

    /// <summary>The house whose level a gift sets.</summary>
    public VillageBuilding? VillageBuilding;

    /// <summary>-1 for no single piece.</summary>
    public int BlueprintPieceIndex;

    /// <summary>What the workshop has no room for is given all the same.</summary>
    public bool AllowResourcesOverCapacity;

    /// <summary>In a bundle of materials.</summary>
    public double Nails, Paints;

    /// <summary>In place of the icon of its type.</summary>
    public Sprite? OverrideIcon;

    // The target, if it is such a one.

    public Supervisor? Supervisor { readonly get => Target as Supervisor; set => Target = value; }
    public Blueprint? Blueprint { readonly get => Target as Blueprint; set => Target = value; }
    public VillageStatueVisual? VillageStatue { readonly get => Target as VillageStatueVisual; set => Target = value; }
    public Newpass? Newpass { readonly get => Target as Newpass; set => Target = value; }
    public TreeKind? TreeKind { readonly get => Target as TreeKind; set => Target = value; }
    public Item? Item { readonly get => Target as Item; set => Target = value; }
    public UserAvatarCSO? Avatar { readonly get => Target as UserAvatarCSO; set => Target = value; }
    public TimeTravelData? TimeTravelData { readonly get => Target as TimeTravelData; set => Target = value; }

    /// <summary>How much time it is. Items are counted, time itself is given in seconds.</summary>
    public readonly double Seconds => Type == RewardType.TimeTravelItem ? Amount * (TimeTravelData?.Config.bonus ?? 0) : Amount;

    public readonly GivingRewardData Self => this;

    public readonly Sprite? Icon => OverrideIcon ?? Target?.Icon ?? GameConfig.Instance.GetRewardInfo(Type)?.Icon;

    public readonly string? DisplayName => Target?.DisplayName ?? GameConfig.Instance.GetRewardInfo(Type)?.DisplayName;

    /// <summary>What is the same for two rewards that stand in one line of a list.</summary>
    public readonly long GetRewardIdentity()
    {
        unchecked
        {
            long identity = Nails > 0 ? (int)Type * 79L + 4587962944713 : (int)Type + 79L;
            if (Paints > 0) identity = identity * 79 + 9028374592749;
            return Target == null ? identity : identity * 79 + System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(Target);
        }
    }

    /// <summary>A copy that says nothing about where the reward comes from.</summary>
    public readonly GivingRewardData Duplicate() => this with { Source = null, VillageIsland = null, VillageBuilding = null, OverrideIcon = null };

    public void CopyFromRewardValue(RewardValue rewardValue)
    {
        Source = rewardValue.Source;
        Type = rewardValue.Type;
        Amount = rewardValue.Amount;
        Target = rewardValue.Target;
        BlueprintPieceIndex = rewardValue.BlueprintPieceIndex;
    }

    public void AppendAmounts(in GivingRewardData r2)
    {
        Amount += r2.Amount;
        Nails += r2.Nails;
        Paints += r2.Paints;
    }

    public void ClearAmounts() => Amount = Nails = Paints = 0;

    public readonly string GetDebugFullString() => $"{Type} x{Amount} {string.Join(", ", GetDebugGivingStrings())}";

    /// <summary>The names of everything that the reward is for, for logs.</summary>
    public readonly IEnumerable<string> GetDebugGivingStrings()
    {
        if (Target != null) yield return $"{Target}";
        if (Nails > 0) yield return $"nails {Nails}";
        if (Paints > 0) yield return $"paints {Paints}";
    }
}

/// <summary>What became of a reward.</summary>
public sealed class GivenRewardData(GivingRewardData givingData)
{
    public readonly GivingRewardData givingData = givingData;

    /// <summary>What the player had enough of became money. In this order.</summary>
    public List<ItemConversion>? itemConversions;

    /// <summary>The cards that were given, with those that became money.</summary>
    public Dictionary<Supervisor, double>? supervisorCardsGiven;

    /// <summary>The cards that were given, with those that became money.</summary>
    public Dictionary<TreeKind, double>? treeCardsGiven;

    /// <summary>What was in it.</summary>
    public List<GivenRewardData>? subGivens;

    /// <summary>Time became money at once.</summary>
    public bool isPaidOut;

    /// <summary>The reward brought managers' cards, or money in place of what the player had enough of.</summary>
    public bool HasAnyExtra => supervisorCardsGiven is { Count: > 0 } || itemConversions is { Count: > 0 };

    public void AddSubGiven(GivenRewardData subGiven) => (subGivens ??= []).Add(subGiven);

    public void AddItemConversion(ItemConversion c) => (itemConversions ??= []).Add(c);

    public void AddSupervisorCardGiven(Supervisor s, double amount) => Add(supervisorCardsGiven ??= [], s, amount);

    public void AddTreeKindCardGiven(TreeKind s, double amount) => Add(treeCardsGiven ??= [], s, amount);

    public string GetDebugFullString() => string.Join("; ", GetDebugStrings().Where(static text => text.Length > 0));

    public IEnumerable<string> GetDebugStrings() =>
    [
        givingData.GetDebugFullString(),
        .. (supervisorCardsGiven ?? []).Select(static cards => $"{cards.Key}={cards.Value}"),
        .. (treeCardsGiven ?? []).Select(static cards => $"{cards.Key}={cards.Value}"),
        .. (itemConversions ?? []).Select(static conversion => conversion.GetDebugFullString() ?? ""),
    ];

    private static void Add<T>(Dictionary<T, double> cards, T whose, double amount) where T : notnull =>
        cards[whose] = cards.GetValueOrDefault(whose) + amount;
}
