using BoardGame.RollDice;
using Game.Tests.Factory;
using OstrelExtra.Composition;
using static BoardGame.RollDice.RollDiceBoardGameManager;

namespace Game.Tests.Live;

/// <summary>The dice trip of Cactus Creek. Nobody watches here, so each throw is over when the call returns.</summary>
public class DiceTests
{
    private static RollDiceBoardGameManager Trip => WholeGame.West.Compositions!.GetChild<RollDiceBoardGameManager>()!;

    private static BoardCSO Sand => Trip.BoardManager.Boards[1];

    private static BoardCSO Mine => Trip.BoardManager.Boards[0];

    private static JackpotPointCSO Gold => Trip.GetChild<JackpotPointCSO>()!;

    [Fact]
    public void A_hundred_thousand_throws_give_what_the_screen_says()
    {
        const int Throws = 100_000;
        using WholeGame game = new();
        Trip.DiceCount.SetCount(Throws);
        int[] sides = new int[7];
        Dictionary<BoardCSO, int> thrown = new() { [Sand] = 0, [Mine] = 0 };
        int wrong = 0, ladies = 0;
        foreach (BoardCSO board in Trip.BoardManager.Boards) board.OnRewardsGiven += (from, givens) =>
        {
            if (from.DisplayedReward.Amount != givens[0].givingData.Amount || from.DisplayedReward.Type != givens[0].givingData.Type) wrong++;
            if (from.ResultType == CellResultType.GrandReward) ladies++;
        };
        foreach (DiceVariableDoubleCSO dice in Trip.Dices) dice.OnRollCompleted += die => sides[die.Dice.sideValue]++;
        for (int i = 0; i < Throws; i++)
        {
            thrown[Trip.Board!]++;
            Trip.Board!.Operator.RunOperator(RollType.Dice);
        }
        Assert.Equal(0, wrong);
        Assert.Fail($"{string.Join(' ', sides)} {thrown[Sand]} {thrown[Mine]} {ladies} {Trip.DiceCount.Value} laps {Sand.CompletedLap} {Mine.CompletedLap} {string.Join("\n", WholeGame.Errors.Take(10))}");
    }
}
