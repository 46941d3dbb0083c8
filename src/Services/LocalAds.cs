using System.Globalization;
using Engine;
using static Mediation;

namespace Services;

/// <summary>Advertisements of the game's own people: little films, never the same twice in a row.</summary>
internal sealed class LocalAds(Moods moods) : IAdKit
{
    private const string Party = "ads", Network = "Nobody";

    private readonly HashSet<AdType> _ready = [];
    private DeferredAsset<SceneObject>? _last;
    private string _rewardedUnit = nameof(AdType.Rewarded);

    public event Action<AdRevenue>? Paid;

    public AdError? LastError => null;

    public Task Start() => moods.Answer(Party, static () => true);

    public void UseRewardedUnit(string unitId, string requestId)
    {
        _rewardedUnit = unitId;
        _ready.Remove(AdType.Rewarded);
    }

    public bool IsReady(AdType type) => _ready.Contains(type);

    public AdInfo GetInfo(AdType type) => new(UnitOf(type), Network, CreativeId: _last?.Address ?? "");

    public async Task<bool> Load(AdType type)
    {
        (bool isHit, float latency) = EditorMediationSettings.Instance.Draw(type);
        if (latency > 0) await MainThread.Seconds(latency);
        return isHit && moods.Of(Party) is Mood.Well or Mood.Silent
            && await moods.Answer(Party, () => _ready.Add(type) || true);
    }

    public Task<AdEnd> Show(AdType type, string placement, Action displayed)
    {
        _ready.Remove(type);
        displayed();
        Commercials all = Assets.Find<Commercials>("commercials")!;
        DeferredAsset<SceneObject>[] others = [.. all.films.Where(film => film != _last)];
        _last = others[GameRandom.Range(0, others.Length)];
        SceneObject shown = _last.Load()!.Clone();
        Commercial film = shown.GetInChildren<Commercial>(includeInactive: true)!;
        if (all.prizes.Find(prize => $"{prize.reward}" == placement.Split('_')[0]) is { } prize)
        {
            film.gives.Text = T._($"Ads/Gives {prize.reward}");
            film.prize.Sprite = prize.picture;
        }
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

    private string UnitOf(AdType type) => type == AdType.Rewarded ? _rewardedUnit : type.ToString();
}
