using Engine;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

namespace BoardGame.RollDice;

/// <summary>A board game of a live event: two dice say how far a cart travels, and the fields of its boards say what that brings.</summary>
public sealed class RollDiceBoardGameManager : ComposedSO
{
    /// <summary>How a throw was paid for.</summary>
    public enum RollType
    {
        None = -1,
        Free = 0,
        Dice = 1,
        RV = 2,
        Auto = 3,
        Jackpot = 4,
    }

    /// <summary>Where reports say that dice were spent.</summary>
    public string boardNameForAnalytics = "<world>_board";

    [Needed] public BoardManagerCSO boardManager = null!;

    /// <summary>How many dice the player holds.</summary>
    [Needed] public RewardCountCSO diceCount = null!;

    /// <summary>The next throw follows by itself.</summary>
    [Needed] public VariableBoolCSO autoRoll = null!;

    /// <summary>Everything that is shown takes half the time.</summary>
    [Needed] public VariableBoolCSO speedup = null!;

    /// <summary>Throws that were paid with a video, and how many more can be.</summary>
    public VariableDoubleCSO? watchedRewardedVideo;

    public RemainingCSO? remainingRewardedVideo;

    /// <summary>Dice for everybody who joins the event.</summary>
    public RewardBundleCSO? welcome;

    /// <summary>Called out for a total of 7, for a double, and for each lap.</summary>
    [LocaleKey] public string lucky7Tooltip = "", doubleDiceTooltip = "", lapCompletedTooltip = "";

    public BoardManagerCSO BoardManager => boardManager;

    public VariableBoolCSO AutoRoll => autoRoll;

    public VariableBoolCSO SpeedUp => speedup;

    public RewardCountCSO DiceCount => diceCount;

    public VariableDoubleCSO? WatchedRewardedVideo => watchedRewardedVideo;

    public RemainingCSO? RemainingRV => remainingRewardedVideo;

    public string Lucky7Tooltip => T._(lucky7Tooltip);

    public string DoubleDiceTooltip => T._(doubleDiceTooltip);

    public string LapCompletedTooltip => T._(lapCompletedTooltip);

    /// <summary>The one that is played on.</summary>
    public BoardCSO? Board => boardManager.ActivedBoard;

    public MoveChainManagerCSO? BoardAction => Board?.MoveChainManager;

    public IReadOnlyList<DiceVariableDoubleCSO> Dices => field ??= [.. this.GetChildren<DiceVariableDoubleCSO>()];

    /// <summary>What all dice show together.</summary>
    public int Total => Dices.Sum(static dice => dice.Dice.sideValue);

    /// <summary>All dice show the same. Then the next throw is free, also after a restart.</summary>
    public bool IsDouble => Dices.All(dice => dice.Dice.sideValue == Dices[0].Dice.sideValue);

    /// <summary>The factor for the time of everything that is shown.</summary>
    public float Timescale => speedup.Value ? 0.5f : 1;

    /// <summary>A throw is under way, or the player is on the way to another board.</summary>
    public bool IsWorking => boardManager.IsBoardChanging || Board is { Operator.IsRunning: true };

    /// <summary>The game of the world in which the player is.</summary>
    public static RollDiceBoardGameManager? Current => World.Shown?.Compositions.GetChild<RollDiceBoardGameManager>();

    private string CurrencyName => diceCount.RewardType.ToString().ToLowerInvariant();

    /// <summary>Takes a die. Whoever calls it knows that there is one.</summary>
    public void PurchaseDiceRoll(bool inAuto)
    {
        double before = diceCount.Value;
        diceCount.ChangeCount(-1);
        Analytics.OnNamedCurrencySpend(World, CurrencyName, 1, before, boardNameForAnalytics, inAuto ? "auto_roll" : "mannual_roll");
    }

    public void Roll(RollType type)
    {
        if (!IsWorking) Board?.Operator.RunOperator(type);
    }

    /// <summary>Lets throws follow each other by themselves, or stops that. Who has no dice hears where there are some.</summary>
    public void ToggleAutoRoll()
    {
        if (!autoRoll.Value && diceCount.Value < 1)
        {
            Board?.Operator.AllNodes.OfType<PurchaseRollCSO>().FirstOrDefault(static way => way.rollType == RollType.Dice)?.onFailed?.TriggerAction();
            return;
        }
        autoRoll.FlipCurrentValue();
        if (autoRoll.Value) Roll(RollType.Auto);
    }

    /// <summary>Goes on with a throw that was cut off, or with the free one that it has brought, where a double brings one.</summary>
    public void Continue()
    {
        if (IsWorking || Board is not { } board) return;
        if (!board.MoveChainManager.IsCompleted) board.Operator.ContinueBoard();
        else if (IsDouble && board.Operator.AllNodes.OfType<PostRollCSO_DoubleDice>().Any()) board.Operator.RunOperator(RollType.Free);
    }

    protected override IEnumerable<IComposable> GenerateChildren() => [boardManager];

    /// <summary>The event is over: nobody will come back to the board, so what was thrown is paid now.</summary>
    protected override void DoResume()
    {
        base.DoResume();
        if (World.GameEvent is not { } played) return;
        Listen(played.OnJoined, () => welcome?.GiveRewardsToSelectedWorld());
        Routine? waiting = Executor.Instance.WaitUntil(() => GameplayStatics.StartupFinished && played.LiveData.HasEnded, Continue);
        EndWith(() => waiting?.Stop());
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(UniversalActionManager.News<RewardGivenAction>(), OnRewardGiven);
    }

    private void OnRewardGiven(RewardGivenAction given)
    {
        if (given.RewardType == diceCount.RewardType)
            Analytics.OnNamedCurrencyGet(World, CurrencyName, given.ActionValue, diceCount.Value - given.ActionValue, RewardContextual.RewardContext);
    }
}
