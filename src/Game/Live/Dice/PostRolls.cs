using System.Collections;
using Engine;
using RollType = BoardGame.RollDice.RollDiceBoardGameManager.RollType;

namespace BoardGame.RollDice;

/// <summary>Something that can follow a throw.</summary>
public abstract class PostRollCSO : SequenceCSO;

/// <summary>A double brings another throw.</summary>
public sealed class PostRollCSO_DoubleDice : PostRollCSO
{
    public RollType addRollType = RollType.Free;

    protected override bool ShouldRun(RollSequenceRunData runData) => Game.IsDouble;

    protected override IEnumerator OnAfterNodes(RollSequenceRunData runData)
    {
        Board.Operator.AddRollType(addRollType);
        IsBreaked = true;
        yield break;
    }
}

/// <summary>The player has said that the throws go on by themselves.</summary>
public sealed class PostRollCSO_Auto : PostRollCSO
{
    public RollType addRollType = RollType.Auto;

    protected override bool ShouldRun(RollSequenceRunData runData) => Game.AutoRoll.Value;

    protected override IEnumerator OnAfterNodes(RollSequenceRunData runData)
    {
        Board.Operator.AddRollType(addRollType);
        IsBreaked = true;
        yield break;
    }
}

/// <summary>Leads to another board once that is open, or this one is closed.</summary>
public sealed class PostRollCSO_ChangeBoard : PostRollCSO
{
    /// <summary>In seconds: until then the player sees what they have won here.</summary>
    public float delayDuration;

    protected override bool ShouldRun(RollSequenceRunData runData) => Game.BoardManager.FindOpenBoard() != Board;

    protected override IEnumerator OnAfterNodes(RollSequenceRunData runData)
    {
        IsBreaked = true;
        if (Game.BoardManager.IsShown) yield return Wait.Seconds(delayDuration * Game.Timescale);
        Game.BoardManager.InvokeChangeBoardStarted();
    }
}
