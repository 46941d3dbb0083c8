using Engine;
using KZRA.Core;
using KZRA.Core.MVC;

namespace GameEvent_2024;

/// <summary>What the player has won in an event that is over.</summary>
/// <param name="Place">0 if nobody knows it.</param>
/// <param name="MissedScore">The score from which the place wins more; 0 if the player has all of it.</param>
/// <param name="Prizes">For what was reached.</param>
public sealed record EventEnd(
    string Name, int Place, int PlayerCount, double MissedScore, IReadOnlyList<ChestReward> Prizes, IReadOnlyList<ChestReward> PlacePrizes)
{
    internal const string UsualConsolation = "Event/There is a next time";

    /// <summary>For whoever has won nothing.</summary>
    public string Consolation { get; init; } = UsualConsolation;

    /// <summary>Waits for the player to take it.</summary>
    /// <param name="prizes">For what was reached.</param>
    /// <param name="ranking">Null if nobody knows it.</param>
    public static EventEnd Before(string name, IEnumerable<IComposedReward> prizes, Leaderboard? ranking) => new(
        name, ranking?.ResultList.GetCurrentUserRecord()?.Rank ?? 0, ranking?.EventRecordIDs.Count ?? 0, ranking?.MissedScore ?? 0,
        [.. prizes.Select(Preview)], [.. ranking?.CurrentUserGroupConfig?.ComposedRewards.Select(Preview) ?? []]);

    /// <summary>The player has it already.</summary>
    public static EventEnd After(EventRewardsResult result)
    {
        HashSet<IComposedReward> forMilestones = [.. RewardsOf(result.milesReached)];
        ILookup<bool, ChestReward> given = result.givenRewards_Composed.ToLookup(entry => forMilestones.Contains(entry.Key),
            static entry => Given(entry.Value));
        return new(result.Event?.DisplayName ?? "", 0, 0, 0, [.. given[true]], [.. given[false]]);
    }

    internal static ChestReward Preview(IComposedReward reward) => new(new(reward.PreviewReward)) { givingData = reward.PreviewReward };

    internal static ChestReward Given(GivenRewardData given) => new(new(given.givingData)) { givingData = given.givingData, givenData = given };

    /// <summary>All that count at the moment.</summary>
    internal static IEnumerable<IComposedReward> RewardsOf(IEnumerable<MilestoneConfig> milestones) =>
        milestones.SelectMany(static milestone => milestone.ExtraRewards.Prepend(milestone.Reward)).OfType<IComposedReward>()
            .Where(static reward => reward.IsActive);
}

/// <summary>Shows it, each kind of prize once, and lets everything fly home.</summary>
public sealed class EventEndView : View<EventEnd>
{
    /// <summary>Show the prizes of the event, and those for the player's place. Both may put their cards into the same grid.</summary>
    [Needed] public ChestRewardSummary prizes = null!, placePrizes = null!;

    /// <summary>So many cards leave room for those who cheer.</summary>
    private const int MostLargeCards = 8;

    private const float CountSeconds = 0.8f;

    private int _shownPlace;

    /// <summary>The place is worth showing. It is hidden from players who are last or have won nothing.</summary>
    public bool HasPlace => HasPrizes && Data is { Place: > 0 } end && end.Place < end.PlayerCount;

    public string Place => LeaderboardNeighboursView.Ordinal(_shownPlace);

    /// <summary>The player has done something for it: who comes last without any prize of the event gets only a consolation.</summary>
    public bool IsWorthConfetti => HasPlace || Data is { Prizes.Count: > 0 };

    public bool HasPrizes => Data is { Prizes.Count: > 0 } or { PlacePrizes.Count: > 0 };

    /// <summary>The cards have to be smaller.</summary>
    public bool HasManyPrizes => HasComment || Data is { } end && new[] { end.Prizes, end.PlacePrizes }
        .Sum(static won => ChestRewardSummary.GenerateChestRewardSummary(won).Count()) > MostLargeCards;

    /// <summary>Said by those who cheer: that nothing was won, or why a place has won less than the ranking promised.</summary>
    public string Comment => !HasPrizes ? T._(Data?.Consolation ?? "")
        : HasPlace && Data!.MissedScore > 0 ? string.Format(T._("Event/Place wins more"), new GameDouble(Data.MissedScore)) : "";

    public bool HasComment => Comment != "";

    /// <summary>The caption of the button that closes the event.</summary>
    public string Farewell => T._(HasPrizes ? "Event/Take it all" : "Event/Home");

    /// <summary>Such as "of 50 in Cactus Creek".</summary>
    public string Where => HasPlace ? string.Format(T._("Event/Of X in Y"), Data!.PlayerCount, Data.Name) : Data?.Name ?? "";

    public void FlyHome(EventEnd given)
    {
        prizes.FlyHome(given.Prizes);
        placePrizes.FlyHome(given.PlacePrizes);
    }

    protected override void Follow(EventEnd data)
    {
        prizes.Show(data.Prizes);
        placePrizes.Show(data.PlacePrizes);
        Tween.Number(data.PlayerCount, data.Place, CountSeconds, ShowPlace).Id(this).Link(Object);
        EndWith(prizes.ResetSummary);
        EndWith(placePrizes.ResetSummary);
    }

    /// <summary>Rises from the last one.</summary>
    private void ShowPlace(float place)
    {
        _shownPlace = (int)place;
        TriggerChanged_Dynamic();
    }
}
