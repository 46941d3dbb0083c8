using System.Globalization;
using Engine;
using static Mediation;

namespace Services;

/// <summary>Advertisements of the game's own people: little films. Each comes again only after all others.</summary>
internal sealed class LocalAds(string folder, Moods moods) : IAdKit
{
    private sealed class Kept
    {
        /// <summary>The films that the player has seen, the last one at the end.</summary>
        public List<string> Seen { get; set; } = [];
    }

    private const string Party = "ads", Network = "Nobody";

    /// <summary>Seconds that the last ones took to come.</summary>
    private readonly Dictionary<AdType, float> _latencies = [];

    /// <summary>Each of those that can be shown now is another object.</summary>
    private readonly Dictionary<AdType, object> _ready = [];

    private readonly KeptFile<Kept> _file = new(folder, "films.json");
    private string _rewardedUnit = nameof(AdType.Rewarded);

    public event Action<AdRevenue>? Paid;

    public event Action<AdType>? Clicked;

    public event Action<AdType>? Expired;

    public AdError? LastError => null;

    public Task Start() => moods.Answer(Party, static () => true);

    public void UseRewardedUnit(string unitId)
    {
        _rewardedUnit = unitId;
        _ready.Remove(AdType.Rewarded);
    }

    public bool IsReady(AdType type) => _ready.ContainsKey(type);

    public AdInfo? GetInfo(AdType type) =>
        _latencies.TryGetValue(type, out float latency)
            ? new(UnitOf(type), Network, CreativeId: _file.Content.Seen.LastOrDefault(""), (long)(latency * 1000))
            : null;

    public async Task<bool> Load(AdType type)
    {
        (bool isHit, float latency) = EditorMediationSettings.Instance.Draw(type);
        if (latency > 0) await MainThread.Seconds(latency);
        if (!isHit || moods.Of(Party) is not (Mood.Well or Mood.Silent)) return false;
        object ad = await moods.Answer(Party, static () => new object());
        (_ready[type], _latencies[type]) = (ad, latency);
        Expire(type, ad).Forget();
        return true;
    }

    public Task<AdEnd> Show(AdType type, string placement, string serverText, Action displayed)
    {
        if (serverText != "") Log.Info($"[{Party}] {placement} {serverText}");
        _ready.Remove(type);
        displayed();
        Commercials all = Assets.Find<Commercials>("commercials")!;
        SceneObject shown = Choose(all.films).Load()!.Clone();
        Commercial film = shown.GetInChildren<Commercial>(includeInactive: true)!;
        if (all.prizes.Find(prize => $"{prize.reward}" == placement.Split('_')[0]) is { } prize)
        {
            film.gives.Text = T._($"Ads/Gives {prize.reward}");
            film.prize.Sprite = prize.picture;
        }
        film.Clicked += () => Clicked?.Invoke(type);
        TaskCompletionSource<AdEnd> end = new();
        film.Over += () =>
        {
            shown.Destroy();
            Paid?.Invoke(new(Network, type, UnitOf(type), placement, RegionInfo.CurrentRegion.TwoLetterISORegionName, 0));
            end.SetResult(type == AdType.Rewarded ? AdEnd.Rewarded : AdEnd.Closed);
        };
        return end.Task;
    }

    public void Track(string name, IReadOnlyDictionary<string, string> data) =>
        Log.Info($"[{Party}] {name} {string.Join(", ", data.Select(static value => $"{value.Key}={value.Value}"))}");

    /// <summary>One that is new to the player, else the one that was seen longest ago.</summary>
    private DeferredAsset<SceneObject> Choose(List<DeferredAsset<SceneObject>> films)
    {
        List<string> seen = _file.Content.Seen;
        DeferredAsset<SceneObject>[] unseen = [.. films.Where(film => !seen.Contains(film.Address))];
        DeferredAsset<SceneObject> next = unseen.Length > 0 ? unseen[GameRandom.Range(0, unseen.Length)] : films.MinBy(film => seen.IndexOf(film.Address))!;
        seen.Remove(next.Address);
        seen.Add(next.Address);
        _file.Save();
        return next;
    }

    private async Task Expire(AdType type, object ad)
    {
        await MainThread.RealSeconds(EditorMediationSettings.Instance.lifetime);
        if (_ready.GetValueOrDefault(type) != ad) return;
        _ready.Remove(type);
        Expired?.Invoke(type);
    }

    private string UnitOf(AdType type) => type == AdType.Rewarded ? _rewardedUnit : type.ToString();
}
