using BrackwenTreeSystem;
using Items;
using KZRA.Core.MVC;
using Varrow;
using Varrow.Idle;

namespace DynamicBonuses;

/// <summary>The kinds of people and things that raise values, as players sort them.</summary>
public enum BonusSummary_GroupType
{
    None = 0,
    Supervisor = 10,
    TreeKind = 20,
    VillageBuilding = 30,
    Item = 40,
}

/// <summary>Lists everything that raises a value, and by how much. What comes of itself, such as the income of a line, is left out.</summary>
public sealed class BonusSummaryData : IDisposable
{
    private readonly IReadOnlyList<IBonusContainer> _containers;
    private readonly Listening _listening = new();
    private readonly BonusCalculator _all = new();

    /// <param name="containers">All that raises the value.</param>
    /// <param name="types">The groups, in their order.</param>
    public BonusSummaryData(IReadOnlyList<IBonusContainer> containers, params IEnumerable<BonusSummary_GroupType> types)
    {
        _containers = containers;
        BonusGroups = [.. types.Select(static type => new BonusSummaryData_Group(type))];
        foreach (IBonusContainer container in containers) _listening.Begin(container.OnBonusesChanged, Distribute);
        Distribute();
    }

    /// <summary>What all bonuses together multiply the value by.</summary>
    public IBonusCalculator Total => _all;

    public IReadOnlyList<BonusSummaryData_Group> BonusGroups { get; }

    /// <summary>Sums up the bonuses by the groups that there are in the world where the player is.</summary>
    public static BonusSummaryData Create(IReadOnlyList<IBonusContainer> containers) =>
        World.Shown?.IsEventWorld == true
            ? new(containers, BonusSummary_GroupType.Supervisor)
            : new(containers, BonusSummary_GroupType.Supervisor, BonusSummary_GroupType.VillageBuilding, BonusSummary_GroupType.Item,
                BonusSummary_GroupType.TreeKind);

    public static BonusSummary_GroupType GetGroupType(IBonusSource bonusSource) => bonusSource.SourceObject switch
    {
        Supervisor => BonusSummary_GroupType.Supervisor,
        VillageBuilding or VillageStatueVisual => BonusSummary_GroupType.VillageBuilding,
        Item or ItemSet => BonusSummary_GroupType.Item,
        TreeKind => BonusSummary_GroupType.TreeKind,
        _ => BonusSummary_GroupType.None,
    };

    public void Dispose()
    {
        _listening.End();
        foreach (BonusSummaryData_Group group in BonusGroups) group.Total.Dispose();
        _all.Dispose();
    }

    private void Distribute()
    {
        ILookup<BonusSummary_GroupType, IBonus> sorted =
            _containers.SelectMany(static container => container.Bonuses).Distinct().ToLookup(static bonus => GetGroupType(bonus.Source));
        foreach (BonusSummaryData_Group group in BonusGroups) Refill(group.Total, sorted[group.GroupType]);
        Refill(_all, BonusGroups.SelectMany(static group => group.Total.Bonuses));
    }

    private static void Refill(BonusCalculator calculator, IEnumerable<IBonus> bonuses)
    {
        IBonus[] wanted = [.. bonuses];
        if (wanted.SequenceEqual(calculator.Bonuses)) return;
        calculator.ClearBonuses();
        calculator.AddBonuses(wanted);
    }
}

public sealed class BonusSummaryData_Group(BonusSummary_GroupType groupType)
{
    public BonusSummary_GroupType GroupType => groupType;

    public BonusCalculator Total { get; } = new();
}

/// <summary>Shows who raises a value.</summary>
public sealed class BonusSummaryPopup : MVCViewPopup<BonusSummaryPopupData>
{
    protected override bool ShouldDisposeDataOnDismissed() => true;
}

/// <param name="Title">The name of the machine or whatever else has the value.</param>
public sealed record BonusSummaryPopupData(BonusSummaryData BonusSummary, string Title) : IDisposable
{
    public void Dispose() => BonusSummary.Dispose();
}

public sealed class BonusSummaryPopupDataView : View<BonusSummaryPopupData>
{
    public string? Title => Data?.Title;

    public double Total => Data?.BonusSummary.Total.Calculate(1) ?? 1;

    /// <summary>Nothing raises the value yet.</summary>
    public bool HasNoBonus => Groups.Count == 0;

    /// <summary>The groups that are not empty. Houses are a secret until the first one stands.</summary>
    public IReadOnlyList<BonusSummaryData_Group> Groups { get; private set; } = [];

    protected override void Follow(BonusSummaryPopupData data)
    {
        Listen(data.BonusSummary.Total.OnBonusesChanged, OnBonusesChanged);
        Listen(data.BonusSummary.Total, TriggerChanged_Dynamic);
        ChooseGroups(data);
    }

    private void ChooseGroups(BonusSummaryPopupData data) =>
        Groups = [.. data.BonusSummary.BonusGroups.Where(static group => group.Total.Bonuses.Any(
            bonus => group.GroupType != BonusSummary_GroupType.VillageBuilding || bonus.Source.SourceObject is VillageBuilding { IsUnlocked: true }))];

    private void OnBonusesChanged(IBonusContainer bonuses)
    {
        ChooseGroups(Data!);
        TriggerChanged_List();
    }
}

public sealed class BonusSummaryData_GroupView : View<BonusSummaryData_Group>
{
    private static readonly Dictionary<BonusSummary_GroupType, string> NameKeys = new()
    {
        [BonusSummary_GroupType.Supervisor] = "Bonus/Managers", [BonusSummary_GroupType.TreeKind] = "Bonus/Trees",
        [BonusSummary_GroupType.VillageBuilding] = "Bonus/Houses", [BonusSummary_GroupType.Item] = "Bonus/Things",
    };

    public string DisplayText => Data == null ? "" : T._(NameKeys[Data.GroupType]);

    public double Total => Data?.Total.Calculate(1) ?? 1;

    public IReadOnlyList<IBonus> Bonuses => Data == null ? [] : [.. Data.Total.Bonuses];

    protected override void Follow(BonusSummaryData_Group data)
    {
        Listen(data.Total.OnBonusesChanged, TriggerChanged_List);
        Listen(data.Total, TriggerChanged_Dynamic);
    }
}
