using System.Collections;
using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra;
using Pellmark.Variant;
using Varrow;

/// <summary>
/// Shows what was in a chest. It falls, waits for a touch, and opens for one reward after another; at the end everything lies
/// side by side. The player has it all before this begins.
/// </summary>
public sealed class ChestOpenScreen : SingletonMono<ChestOpenScreen>, IDataProvider
{
    private const float GlowTime = 0.55f;

    /// <summary>Where the chest stands.</summary>
    [Needed] public Transform chestContainer = null!;

    /// <summary>Shows a reward as it comes out.</summary>
    [Needed] public ChestRewardView rewardViewTemplate = null!;

    [Needed] public RewardFlyingGlow rewardFlyingGlow = null!;
    [Needed] public ChestRewardSummary chestRewardSummary = null!;

    /// <summary>The place around the chest.</summary>
    public ChestStage? stage;

    private BaseChestAvatar? _chestAvatar;
    private ChestRewardView? _rewardValueView;
    private bool _isOpened;

    public event Action<IDataProvider, int, object?>? DataChanged;

    public CallbackList OnShowCompleted { get; set; } = new();

    public bool IsShowing { get; private set; }
    public bool IsCompleted { get; private set; }
    public bool IsAnimating => IsShowing && !IsCompleted;

    public ChestCSO? CurrentChest { get; private set; }
    public ChestOpenResult? CurrentResult { get; private set; }

    /// <summary>Rewards that are still in the chest.</summary>
    public int LeftCount { get; private set; }

    /// <summary>Chests of this kind that come after this one.</summary>
    public int MoreChestsCount => CurrentChest?.QueuedOpenCount ?? 0;

    // What the player may do, and what they did.
    public bool CanTap { get; private set; }
    public bool TapRequested { get; private set; }
    public bool CanSkip { get; private set; }
    public bool SkipRequested { get; private set; }
    public bool CanComplete { get; private set; }
    public bool CompleteRequested { get; private set; }

    public bool AsksToOpen => CanTap && !_isOpened;
    public bool AsksToGoOn => CanTap && _isOpened;

    /// <param name="chest">The one that is seen.</param>
    public void ShowResult(ChestCSO chest, ChestOpenResult result)
    {
        if (IsAnimating)
        {
            Log.Error($"Currently animating a chest result {CurrentChest}. Can not show another. Skipping...", this);
            return;
        }
        (CurrentChest, CurrentResult) = (chest, result);
        StartRoutine(Show(chest, result));
        TriggerChanged();
    }

    public void OnTapPressed()
    {
        if (!CanTap) return;
        (CanTap, TapRequested) = (false, true);
        TriggerChanged();
    }

    public void OnSkipPressed()
    {
        if (!CanSkip) return;
        (CanSkip, SkipRequested) = (false, true);
        TriggerChanged();
    }

    public void OnTakePressed()
    {
        if (!CanComplete) return;
        (CanComplete, CompleteRequested) = (false, true);
        TriggerChanged();
    }

    /// <summary>Skips what is under way, or takes the rewards.</summary>
    public bool HandleEscape()
    {
        if (!IsAnimating) return false;
        OnSkipPressed();
        OnTakePressed();
        return true;
    }

    /// <summary>Ends in the middle, and tells nobody.</summary>
    public void ForceStop()
    {
        StopRoutines();
        (IsShowing, IsCompleted) = (false, true);
        CanTap = TapRequested = CanSkip = SkipRequested = CanComplete = CompleteRequested = false;
        Cleanup();
        TriggerChanged();
    }

    /// <summary>Coins are called as in the world that the player sees.</summary>
    public static string? GetDisplayName(RewardValue reward) => reward.Type == RewardType.Cash && VariantManager.Get<string>("UI__Reward__Coins") is { } coins
        ? T._(coins) : reward.PreviewRewardData.DisplayName;

    protected override void OnDisabled()
    {
        if (IsAnimating) ForceStop();
    }

    private IEnumerator Show(ChestCSO chest, ChestOpenResult result)
    {
        IReadOnlyList<ChestReward> rewards = [.. ChestRewardSummary.GenerateChestRewardSummary(result.rewards.rewards).OrderBy(RarityOf)];
        (IsShowing, IsCompleted, CanSkip, LeftCount, _isOpened) = (true, false, true, rewards.Count, false);
        CanTap = TapRequested = SkipRequested = CanComplete = CompleteRequested = false;
        // Pictures of people are made when they are first asked for: there is time while the chest falls.
        foreach (ChestReward reward in rewards) _ = (reward.reward.Supervisor?.DisplayModule.Icon as ModelSprite)?.Picture;
        rewardFlyingGlow.ResetGlow();
        rewardFlyingGlow.SetGlowTitle(chest.VisualConfig.DisplayName);
        chestRewardSummary.ResetSummary();
        chestContainer.Object.Active = true;
        stage?.Clear();
        stage?.LookUp(false, atOnce: true);
        stage?.Shine(0);
        yield return null;

        _chestAvatar = chest.VisualConfig.ChestAvatar?.Clone(chestContainer.Object);
        if (_chestAvatar != null)
        {
            bool hasFallen = false;
            _chestAvatar.AnimateFallDown(() => hasFallen = true);
            yield return Wait.Until(() => hasFallen || SkipRequested);
            yield return WaitForTap();
        }
        _isOpened = true;
        stage?.LookUp(true);
        // Who comes alone steps onto the stump at once.
        if (rewards is [{ reward.Supervisor: not null }]) yield return Open();
        else foreach (ChestReward reward in rewards)
        {
            if (SkipRequested) break;
            yield return Reveal(reward);
        }

        rewardFlyingGlow.HideGlow();
        Model? chestModel = _chestAvatar?.Object.GetInChildren<SceneModel>()?.Model;
        RemoveChest();
        rewardFlyingGlow.SetGlowTitle("");
        chestRewardSummary.Show(result.rewards.rewards);
        stage?.Cheer(rewards.Select(static reward => reward.reward.Supervisor).OfType<Supervisor>().Distinct(), chestModel);
        (CanTap, CanSkip, CanComplete) = (false, false, true);
        TriggerChanged();
        yield return Wait.Until(() => CompleteRequested);

        chestRewardSummary.FlyHome();
        (IsShowing, IsCompleted) = (false, true);
        Cleanup();
        TriggerChanged();
        OnShowCompleted.Invoke();
    }

    private IEnumerator Open()
    {
        bool isOpen = false;
        _chestAvatar?.AnimateOpenFirst(() => isOpen = true);
        yield return Wait.Until(() => isOpen || SkipRequested || _chestAvatar == null);
    }

    /// <summary>The chest opens for it, and it stays until the player goes on.</summary>
    private IEnumerator Reveal(ChestReward reward)
    {
        bool isShown = false;
        yield return Open();
        if (SkipRequested) yield break;

        LeftCount--;
        // The card of somebody has the name on it.
        rewardFlyingGlow.SetGlowTitle(reward.reward.Supervisor != null ? "" : GetDisplayName(reward.reward));
        if (_rewardValueView.Exists()) _rewardValueView.Object.DestroyNow();
        _rewardValueView = rewardViewTemplate.Clone(rewardFlyingGlow.ContentContainer.Object);
        _rewardValueView.Setup(reward);
        stage?.Shine(RarityOf(reward));
        rewardFlyingGlow.AnimateGlow(GlowTime, () => isShown = true);
        TriggerChanged();
        yield return Wait.Until(() => isShown || SkipRequested);
        if (CommonUI.Current is { } ui) RewardCommons.SpawnItemConversion(_rewardValueView.Transform.Position, reward.givenData, false, ui);
        yield return WaitForTap();
        rewardFlyingGlow.HideGlow();
    }

    private IEnumerator WaitForTap()
    {
        (CanTap, TapRequested) = (!SkipRequested, false);
        TriggerChanged();
        yield return Wait.Until(() => TapRequested || SkipRequested);
    }

    /// <summary>The best comes last: things first, then cards as managers are rare.</summary>
    private static int RarityOf(ChestReward reward) => ChestRewardView.LookOf(reward.reward);

    private void RemoveChest()
    {
        if (_chestAvatar.Exists()) _chestAvatar.Object.DestroyNow();
        _chestAvatar = null;
    }

    private void Cleanup()
    {
        rewardFlyingGlow.ResetGlow();
        RemoveChest();
        stage?.Clear();
        if (_rewardValueView.Exists()) _rewardValueView.Object.DestroyNow();
        _rewardValueView = null;
    }

    private void TriggerChanged() => DataChanged?.Invoke(this, 1, this);
}
