using System.Globalization;
using OstrelExtra.Composition;
using Varrow;
using RollType = BoardGame.RollDice.RollDiceBoardGameManager.RollType;

namespace BoardGame.RollDice;

/// <summary>Reports what the fields of the board above it give.</summary>
public sealed class RollDiceBoardGameAnalyticsCSO : ComposedSO
{
    /// <summary>What reports call the board.</summary>
    public string boardType = "";

    protected override void DoResume()
    {
        base.DoResume();
        Listen(RequireNearestParent<BoardCSO>().OnRewardsGiven, OnDiceGivingReward);
    }

    private void OnDiceGivingReward(CellResultElementCSO_WithReward from, IReadOnlyList<GivenRewardData> givens)
    {
        RollDiceBoardGameManager game = RequireNearestParent<RollDiceBoardGameManager>();
        (string source, double left) = RequireNearestParent<BoardCSO>().Operator.LastRollType switch
        {
            RollType.Dice or RollType.Auto => ("dice", game.DiceCount.Value),
            RollType.RV => ("ad", game.RemainingRV?.Value ?? 0),
            RollType.Jackpot => ("jackpot", -1),
            _ => ("unknown", 0),
        };
        foreach (GivingRewardData reward in givens.Select(static given => given.givingData))
            Analytics.OnDiceReward(reward.Type == RewardType.Diamond ? "hard" : reward.Type.ToString().ToLowerInvariant(), Write(reward.Amount),
                Write(game.Total), Write(left),
                new Dictionary<string, string> { ["board_type"] = boardType, ["rolls_source"] = source });
    }

    private static string Write(double number) => number.ToString(CultureInfo.InvariantCulture);
}
