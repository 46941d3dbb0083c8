/*
 * Offers debug commands for the dice board game, marked by attributes with their group, label and
 * default values. They reach the running game through Find and do nothing if it returns null, as
 * it does in the main world. DebugBoard only writes to the log; the others change the game itself.
 */
using System.Globalization;
using System.Text;
using OstrelExtra.Composition;
using OstrelExtra.Debugging;
using Varrow.Idle;

namespace BoardGame.RollDice;

/// <summary>For developers: plays tricks on the board game of the event in which the player is.</summary>
[DebugAutoItemClass]
public static class BoardgameDebugger
{
    [DebugAutoItem("Boardgame", "Set Dice Roll Value", DefaultValue = "1,2")]
    public static void SetDice(int dice1, int dice2) => ForceDice(dice1, dice2);

    [DebugAutoItem("Boardgame", "Clear Dice Roll Value")]
    public static void ClearDice() => ForceDice(null, null);

    /// <summary>Sets the points towards the other board.</summary>
    [DebugAutoItem("Boardgame", "Set Toss Sum Value", DefaultValue = "49")]
    public static void SetTossSumValue(int value) => Find()?.GetChild<JackpotPointCSO>()?.SetCurrentValue(value);

    /// <summary>Everything on the board but the grand prize.</summary>
    [DebugAutoItem("Boardgame", "Hack Reach Limit Reward Except Grand Prize")]
    public static void CheatAllReward()
    {
        // The pattern is tested again after each Finish, so a cell is finished until its limit is
        // used up or another kind of result is current.
        foreach (Cell cell in Find()?.Board?.Cells ?? [])
            while (cell is { ResultType: CellResultType.Reward, CurrentResultElement: CellResultElementCSO_WithReward { limitCount: > 0 } }) cell.Finish();
    }

    [DebugAutoItem("Boardgame", "Reset Cells")]
    public static void ResetCells() => Find()?.Board?.ResetAllCell();

    [DebugAutoItem("Boardgame", "Add Dice", DefaultValue = "10")]
    public static void AddDice(string amount)
    {
        // The amount is read by the current culture's rules; text that is not a number throws,
        // though only when a game was found.
        if (Find() is { } game) new RewardValue(game.DiceCount.RewardType, double.Parse(amount, CultureInfo.CurrentCulture)).GiveReward(game.World, out _);
    }

    [DebugAutoItem("Boardgame", "Debug Board")]
    public static void DebugBoard()
    {
        if (Find() is not { } game) return;
        StringBuilder text = new($"{game.Name}\nActived Board: {game.Board?.Name}\n");
        foreach (BoardCSO board in game.BoardManager.Boards)
        {
            // A board without a condition counts as active. Being active does not make it visible:
            // that is only the board equal to game.Board.
            bool isActive = board.ActiveCondition is null or { Meets: true };
            text.Append($"Board: {board.Name}, Type: {board.BoardType}, IsVisible: {board == game.Board} Active: {isActive}\n");
            text.Append($"Active Condition Condition: {(board.ActiveCondition as ConditionGroupCSO)?.GetDebugDetailString()}\n");
        }
        Logger.Log<RollDiceBoardGameManager>("{0}", text);
    }

    private static void ForceDice(double? first, double? second)
    {
        // Null lifts the force, which is how ClearDice works. The game needs at least two dice.
        if (Find() is { } game) (game.Dices[0].DebugForceValue, game.Dices[1].DebugForceValue) = (first, second);
    }

    /// <summary>
    /// No shown world or the main world gives null silently; another world without a game is logged
    /// as an error.
    /// </summary>
    private static RollDiceBoardGameManager? Find()
    {
        if (World.Shown is not { IsMainWorld: false } world) return null;
        if (RollDiceBoardGameManager.Current is { } game) return game;
        Logger.Error<RollDiceBoardGameManager>("Cannot find RollDiceBoardGameManager in {0}", world.Name);
        return null;
    }
}
