using KZRA.Core.MVC;
using OstrelExtra.Composition;
using Varrow;

namespace BoardGame.RollDice;

public enum CellResultType
{
    None = 0,
    Reward = 1,
    Move = 2,
    Back = 3,
    Start = 4,
    GrandReward = 5,
}

/// <summary>What the cart finds on a field.</summary>
public abstract class ACellResultElementCSO : ComposedSO
{
    /// <summary>Shows it on the field.</summary>
    public View? resultView;

    /// <summary>Said when the cart stops there.</summary>
    [LocaleKey] public string saying = "";

    public string Saying => T._(saying);

    public abstract CellResultType ResultType { get; }

    /// <summary>If false, the field's next result counts in its place.</summary>
    public virtual bool IsActivated => true;

    /// <summary>Called when the cart has stopped on the field.</summary>
    public abstract void ProcessResult();

    /// <summary>Puts the thing back as new.</summary>
    public virtual void ResetElement() { }
}

/// <summary>Rewards, which stand below it.</summary>
public class CellResultElementCSO_WithReward : ACellResultElementCSO
{
    private const string Placement = "board_game_dice";

    /// <summary>How often the prizes can be won; 0 for no limit.</summary>
    public int limitCount;

    /// <summary>Behind those below it, rewards that the makers know by their keys.</summary>
    public List<RemoteConfigRewardKeyAndAmount> rewardConfigs = [];

    [field: Saved("RemainingCount", Start = nameof(limitCount))] public int RemainingCount { get; private set; }

    /// <summary>The reward as large as it would be now.</summary>
    public GivingRewardData DisplayedReward => Rewards[0].PreviewReward;

    public override CellResultType ResultType => CellResultType.Reward;

    public override bool IsActivated => limitCount == 0 || RemainingCount > 0;

    protected override bool DoHasPersistentData => limitCount > 0;

    private IReadOnlyList<IComposedReward> Rewards =>
        field ??= [.. this.GetChildren<IComposedReward>(), .. RemoteConfigRewardKeyAndAmount.CreateAll(rewardConfigs)];

    public override void ProcessResult()
    {
        RemainingCount = Math.Max(0, RemainingCount - 1);
        using RewardContextual.RewardContextScope scope = new(Placement);
        List<GivenRewardData> givens = [];
        RewardCommons.GiveEach(Rewards, reward =>
        {
            reward.GiveReward(World, null, out GivenRewardData given);
            givens.Add(given);
        });
        RequireNearestParent<BoardCSO>().OnRewardsGiven.Invoke(this, givens);
    }

    public override void ResetElement() => RemainingCount = limitCount;
}

/// <summary>Where each lap begins. It also pays whoever only passes.</summary>
public sealed class CellResultElementCSO_StartElement : CellResultElementCSO_WithReward
{
    public override CellResultType ResultType => CellResultType.Start;
}

/// <summary>What the whole board is about.</summary>
public sealed class CellResultElementCSO_WithGrandReward : CellResultElementCSO_WithReward
{
    /// <summary>Triggered when somebody has won the last of them.</summary>
    public ActionCSO? onReachLimitAction;

    public override CellResultType ResultType => CellResultType.GrandReward;

    public override void ProcessResult()
    {
        base.ProcessResult();
        if (RemainingCount == 0) onReachLimitAction?.TriggerAction();
    }
}

/// <summary>Lets something happen, or sends the cart on or back.</summary>
public sealed class CellResultElementCSO_WithAction : ACellResultElementCSO
{
    public CellResultType resultType;
    public ActionCSO? onProcessCellResultAction;

    /// <summary>Null if the cart stays.</summary>
    public StepByStepDiceMoveChainCSO? Move => this.GetChild<StepByStepDiceMoveChainCSO>();

    public override CellResultType ResultType => resultType;

    public override void ProcessResult()
    {
        if (Move is { } move) RequireNearestParent<BoardCSO>().MoveChainManager.AddMoveChain(move);
        onProcessCellResultAction?.TriggerAction();
    }
}
