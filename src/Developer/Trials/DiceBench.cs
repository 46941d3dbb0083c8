using BoardGame.RollDice;
using Engine;

/// <summary>Lets the dice fall as one wants to see it.</summary>
public sealed class DiceBench : SceneComponent
{
    public void Seven() => BoardgameDebugger.SetDice(3, 4);

    public void Double() => BoardgameDebugger.SetDice(5, 5);

    public void ByChance() => BoardgameDebugger.ClearDice();

    /// <summary>One more opens the mine.</summary>
    public void FillBar() => BoardgameDebugger.SetTossSumValue(9);

    public void TakeAll() => BoardgameDebugger.CheatAllReward();

    public void PutBack() => BoardgameDebugger.ResetCells();

    public void MoreDice() => BoardgameDebugger.AddDice("10");

    public void Describe() => BoardgameDebugger.DebugBoard();
}
