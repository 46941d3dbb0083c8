using KZRA.Core;
using KZRA.Core.MVC;

/// <summary>The player's place, and who is just ahead and just behind.</summary>
public sealed class LeaderboardNeighboursView : View<LeaderboardResultList>
{
    public LeaderboardResultRecord? Own => Data?.GetCurrentUserRecord();

    /// <summary>The server has ranked the player.</summary>
    public bool HasPlace => Own is { Rank: > 0 };

    /// <inheritdoc cref="LeaderboardResultList.ToNextGroup"/>
    public double ToNextGroup => Data?.ToNextGroup ?? 0;

    /// <summary>Some places win more than the player's.</summary>
    public bool CanClimb => ToNextGroup > 0;

    /// <summary>Such as "12th".</summary>
    public string Place => Own is { } own ? Ordinal(own.Rank) : "";

    public int PlayerCount => Data?.Records.Count ?? 0;

    /// <summary>Null for the first.</summary>
    public LeaderboardResultRecord? Ahead => Beside(-1);

    /// <summary>Null for the last.</summary>
    public LeaderboardResultRecord? Behind => Beside(1);

    /// <summary>How much the next one is ahead.</summary>
    public string AheadBy => DifferenceTo(Ahead, "+");

    public string BehindBy => DifferenceTo(Behind, "-");

    public static string Ordinal(int place) => string.Format(T._((place % 100 is > 10 and < 14 ? 0 : place % 10) switch
    {
        1 => "Event/Xst",
        2 => "Event/Xnd",
        3 => "Event/Xrd",
        _ => "Event/Xth",
    }), place);

    private LeaderboardResultRecord? Beside(int places)
    {
        if (!HasPlace) return null;
        List<LeaderboardResultRecord> all = [.. Data!.ByRank];
        return all.ElementAtOrDefault(all.IndexOf(Own!) + places);
    }

    private string DifferenceTo(LeaderboardResultRecord? other, string sign)
    {
        double difference = Math.Round(Math.Abs((other?.CashAcquired ?? 0) - Own!.CashAcquired));
        return (difference > 0 ? sign : "") + new GameDouble(difference).ToString("0.#");
    }
}
