/*
 * Turns the remote description of sandwich offers into ordered turns for the manager. Apply goes
 * through the values under the key and reads the first and the general collection from each;
 * ReadTurns builds a whole list before SetFirstTurns or SetTurns gets it. A missing order leaves
 * that collection as it was. A malformed one throws before the manager is called, so no half-read
 * list is applied.
 */
using System.Globalization;
using Engine;
using SandwichOffer;

/// <summary>Lets the makers say which of the offers in parts come, in which order, when, and for how long.</summary>
public sealed class SandwichOfferRemoteConfigSystem : OfferRemoteConfigSystem
{
    public string remoteConfigKey = "sandwich_offer";

    /// <summary>Paths to what holds the first time round, and to what holds from then on.</summary>
    public string firstCollectionKey = "first_collection", generalCollectionKey = "general_collection";

    [Needed] public SandwichOfferManagerCSO manager = null!;

    protected override void Apply(MeridelSDKRemoteConfig config)
    {
        // Values are applied in turn, so if several describe the same collection, the last one
        // that can be read is set last.
        foreach (object? value in config.GetAllValues(remoteConfigKey))
        {
            Attempt(remoteConfigKey, () =>
            {
                MeridelSDKRemoteConfigReader reader = new(value);
                Attempt(firstCollectionKey, () => ApplyFirst(reader));
                Attempt(generalCollectionKey, () => ApplyGeneral(reader));
            });
        }
    }

    private void ApplyFirst(MeridelSDKRemoteConfigReader reader)
    {
        if (manager.firstCollection is { } first
            && ReadTurns(reader, firstCollectionKey, first.offerDuration.Seconds, first.waitNextOfferFromStartDuration.Seconds) is { } turns)
            manager.SetFirstTurns(turns);
    }

    private void ApplyGeneral(MeridelSDKRemoteConfigReader reader)
    {
        // These offers have no wait of their own, hence the null; the schedule says when they
        // come.
        if (ReadTurns(reader, generalCollectionKey, manager.duration.Seconds, null) is not { } turns) return;
        double interval = Positive(reader, $"{generalCollectionKey}.schedule.interval");
        double[] starts = reader.TryGetValue($"{generalCollectionKey}.schedule.starts", out List<object?>? times) ? [.. times!.Select(ReadTime)] : [];
        // An order without start times is not applied either, because this throws before SetTurns.
        if (starts.Length == 0) throw new FormatException($"{generalCollectionKey} has no schedule.");
        manager.SetTurns(turns, new(starts, interval));
    }

    /// <param name="wait">Null if the offers don't wait for each other.</param>
    /// <returns>Null if the makers say nothing.</returns>
    private List<SandwichOfferTurn>? ReadTurns(MeridelSDKRemoteConfigReader reader, string key, double duration, double? wait)
    {
        if (!reader.TryGetValue($"{key}.order", out List<object?>? ids)) return null;
        List<SandwichOfferTurn> turns = [.. ids!.Select(id => ReadTurn($"{id}"))];
        // The order A, B, A has two distinct offers in three turns and is refused.
        return turns.Count > 0 && turns.DistinctBy(static turn => turn.Offer).Count() == turns.Count ? turns
            : throw new FormatException($"{key}.order is empty, or names an offer twice.");

        SandwichOfferTurn ReadTurn(string id)
        {
            SandwichOfferCSO offer = manager.offers.Find(offer => offer.Name == id) ?? throw new FormatException($"There is no offer {id}.");
            string own = $"{key}.offer_configs.{id}";
            // With defaults of 3600 and 600, an offer without an entry gets both. An entry
            // replaces them as a whole: it must hold a duration and, unless wait is null, also
            // time_to_next.
            return !reader.TryGetValue(own, out object? _) ? new(offer, duration, wait ?? 0)
                : new(offer, Positive(reader, own + ".duration"), wait == null ? 0 : Positive(reader, own + ".time_to_next"));
        }
    }

    private static double Positive(MeridelSDKRemoteConfigReader reader, string path) =>
        reader.TryGetValue(path, out double value) && value > 0 && double.IsFinite(value) ? value : throw new FormatException($"{path} is no time.");

    /// <summary>
    /// A time without a zone counts as UTC, whatever the device's settings: 1970-01-02 gives 86400.
    /// </summary>
    private static double ReadTime(object? text) =>
        (DateTime.Parse($"{text}", CultureInfo.InvariantCulture,
            DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal) - DateTime.UnixEpoch).TotalSeconds;
}
