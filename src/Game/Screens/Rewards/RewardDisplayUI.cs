using Engine;
using OstrelExtra;
using Varrow;

/// <summary>What the player was given together, and what that is called.</summary>
public sealed record RewardDisplayBundle(IReadOnlyList<GivenRewardData> GivenRewards, string? Name = null)
{
    public string BundleName => Name ?? T._("Reward/Well done");
}

/// <summary>
/// Holds up one reward after another, then shows them all and lets them fly home. The player has them already. Further bundles wait for their turn.
/// </summary>
public sealed class RewardDisplayUI : SingletonMono<RewardDisplayUI>, IDataProvider
{
    /// <summary>How long each reward ignores touches, in seconds, so that a hasty one does not skip it.</summary>
    private const float SafeTime = 0.2f;

    private const float RiseTime = 1;

    [Needed] public ChestRewardView rewardViewTemplate = null!;
    [Needed] public RewardFlyingGlow glow = null!;
    [Needed] public ChestRewardSummary summary = null!;

    private readonly Queue<RewardDisplayBundle> _rewardBundles = [];
    private RewardDisplayBundle? _currentBundle;
    private ChestRewardView? _shown;
    private int _currentRewardIndex;
    private Action? _onEndDisplayAction;

    public event Action<IDataProvider, int, object?>? DataChanged;

    public bool IsOpening => _currentBundle != null;

    public bool IsOneByOne => IsOpening && !IsSummary;

    public bool IsSummary => _currentRewardIndex >= _currentBundle?.GivenRewards.Count;

    public bool CanGoOn { get; private set; }

    public string? BundleName => _currentBundle?.BundleName;

    /// <param name="onEndDisplay">Called when the player has taken the last bundle that waits.</param>
    public void Enqueue(RewardDisplayBundle bundle, Action? onEndDisplay = null)
    {
        _rewardBundles.Enqueue(bundle);
        _onEndDisplayAction += onEndDisplay;
        if (!IsOpening) ShowNextBundle();
    }

    /// <summary>The player has seen the last one.</summary>
    public void ShowNextReward()
    {
        if (!CanGoOn) return;
        _currentRewardIndex++;
        ShowReward();
    }

    public void OnTakeClicked()
    {
        if (!IsSummary) return;
        summary.FlyHome();
        if (_rewardBundles.Count > 0) ShowNextBundle();
        else Close();
    }

    private void ShowNextBundle()
    {
        (_currentBundle, _currentRewardIndex) = (_rewardBundles.Dequeue(), 0);
        ShowReward();
    }

    private void ShowReward()
    {
        CanGoOn = false;
        if (_shown.Exists()) _shown.Object.DestroyNow();
        glow.ResetGlow();
        TriggerChanged();
        ChestReward[] rewards = [.. _currentBundle!.GivenRewards.Select(static given =>
            new ChestReward(new(given.givingData)) { givingData = given.givingData, givenData = given })];
        if (IsSummary)
        {
            summary.Show(rewards);
            return;
        }
        _shown = rewardViewTemplate.Clone(glow.ContentContainer.Object);
        _shown.Setup(rewards[_currentRewardIndex]);
        glow.SetGlowTitle(rewards[_currentRewardIndex].givingData.DisplayName);
        glow.AnimateGlow(RiseTime, static () => { });
        this.Delay(SafeTime, () =>
        {
            CanGoOn = true;
            TriggerChanged();
        });
    }

    private void Close()
    {
        _currentBundle = null;
        TriggerChanged();
        Action? onEnd = _onEndDisplayAction;
        _onEndDisplayAction = null;
        onEnd?.Invoke();
    }

    private void TriggerChanged() => DataChanged?.Invoke(this, -1, this);
}
