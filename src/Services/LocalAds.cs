using System.Globalization;
using Engine;
using static Mediation;

namespace Services;

/// <summary>An advertisement for nothing: a short panel that the player can watch to the end or close.</summary>
internal sealed class LocalAds(Moods moods) : IAdKit
{
    private const string Party = "ads", Network = "Nobody";

    private readonly HashSet<AdType> _ready = [];

    public event Action<AdRevenue>? Paid;

    public AdError? LastError => null;

    public Task Start() => moods.Answer(Party, static () => true);

    public bool IsReady(AdType type) => _ready.Contains(type);

    public AdInfo GetInfo(AdType type) => new(type.ToString(), Network, CreativeId: "panel");

    public async Task<bool> Load(AdType type) =>
        moods.Of(Party) is Mood.Well or Mood.Silent && await moods.Answer(Party, () => _ready.Add(type) || true);

    public Task<AdEnd> Show(AdType type, string placement, Action displayed)
    {
        _ready.Remove(type);
        displayed();
        TaskCompletionSource<AdEnd> end = new();
        string[] buttons = type == AdType.Rewarded ? [T._("Ads/Watch"), T._("Ads/Close")] : [T._("Ads/Close")];
        Device.Ask(T._("Ads/Title"), Describe(placement), buttons, button =>
        {
            Paid?.Invoke(new(Network, type, type.ToString(), placement, RegionInfo.CurrentRegion.TwoLetterISORegionName, 0));
            end.SetResult(type == AdType.Rewarded && button == 0 ? AdEnd.Rewarded : AdEnd.Closed);
        });
        return end.Task;
    }

    /// <summary>What there is to get; of a world for events the same as elsewhere.</summary>
    private static string Describe(string placement)
    {
        string key = "Ads/Gives " + placement.Split('_')[0];
        return T._(key) is { } text && text != key ? text : T._("Ads/Text");
    }

    public void Track(string name, IReadOnlyDictionary<string, string> data) =>
        Log.Info($"[{Party}] {name} {string.Join(", ", data.Select(static value => $"{value.Key}={value.Value}"))}");
}
