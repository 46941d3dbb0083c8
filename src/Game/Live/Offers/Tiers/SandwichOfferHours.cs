namespace SandwichOffer;

/// <summary>An offer whose turn comes.</summary>
/// <param name="Duration">In seconds.</param>
/// <param name="Wait">The seconds from the beginning of the previous offer to that of this one.</param>
public sealed record SandwichOfferTurn(SandwichOfferCSO Offer, double Duration, double Wait = 0);

/// <summary>The times at which offers begin, repeated at a fixed interval.</summary>
/// <param name="Starts">The first time of each, in seconds since 1970.</param>
/// <param name="Interval">In seconds.</param>
public sealed record SandwichOfferHours(IReadOnlyList<double> Starts, double Interval)
{
    /// <returns>How often one began after the first moment and until the second.</returns>
    public double CountBetween(double after, double until) => Starts.Sum(start => Math.Max(0, Round(start, until) + 1) - Math.Max(0, Round(start, after) + 1));

    /// <summary>The next time that the first of them begins.</summary>
    public double NextRound(double now) => Starts[0] + Math.Max(0, Round(Starts[0], now) + 1) * Interval;

    /// <returns>When that which is going on now is over; null if it is already.</returns>
    public double? FindEnd(double now, double duration)
    {
        foreach (double start in Starts)
        {
            double end = start + Round(start, now) * Interval + duration;
            if (now >= start && now < end) return end;
        }
        return null;
    }

    /// <summary>Negative before it has begun for the first time.</summary>
    private double Round(double start, double now) => Math.Floor((now - start) / Interval);
}
