using Engine;
using KZRA.Core.MVC;
using Varrow;

namespace BoardGame.RollDice;

/// <summary>What throws have brought that followed each other by themselves.</summary>
public sealed class RollDiceAutoSummaryPopup : Popup
{
    [Needed] public RewardValueListView_001 rewards = null!;

    private Data? _data;

    public int UsedDice => _data?.UsedDice ?? 0;

    public int CompletedLap => _data?.CompletedLap ?? 0;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        _data = data as Data;
        rewards.SetRewards(_data?.Rewards.Select(static reward => new RewardValue(reward)) ?? []);
        TriggerChangedAll();
    }

    public sealed record Data(int UsedDice, int CompletedLap, IReadOnlyList<GivingRewardData> Rewards);
}

/// <summary>Takes notes while the throws follow each other by themselves, and shows them when the last one is over.</summary>
public sealed class RewardSummaryCSOView : View<RollDiceBoardGameManager>
{
    private readonly List<GivingRewardData> _rewards = [];

    private bool _isRecording;
    private double _dice;
    private int _usedDice, _laps;

    protected override void Follow(RollDiceBoardGameManager data)
    {
        _isRecording = false;
        Listen(data.AutoRoll, Begin);
        Listen(data.DiceCount, CountDice);
        foreach (BoardCSO board in data.BoardManager.Boards)
        {
            Listen(board.OnRewardsGiven, (_, givens) => _rewards.AddRange(givens.Select(static given => given.givingData)));
            Listen(board.OnLapCompleted, () => _laps++);
        }
    }

    protected override void OnUpdate()
    {
        if (!_isRecording || Data is not { AutoRoll.Value: false, IsWorking: false }) return;
        _isRecording = false;
        if (_usedDice == 0) return;
        PopupController.Open<RollDiceAutoSummaryPopup>(
            new RollDiceAutoSummaryPopup.Data(_usedDice, _laps, RewardCommons.MergeGivingRewards(_rewards)), pauseCurrent: false);
    }

    private void Begin()
    {
        if (_isRecording || !Data!.AutoRoll.Value) return;
        (_isRecording, _dice, _usedDice, _laps) = (true, Data.DiceCount.Value, 0, 0);
        _rewards.Clear();
    }

    /// <summary>What is won on the way saves none.</summary>
    private void CountDice()
    {
        double left = Data!.DiceCount.Value;
        _usedDice += (int)Math.Max(0, _dice - left);
        _dice = left;
    }
}
