using Engine;
using KZRA.Core.MVC;
using RollType = BoardGame.RollDice.RollDiceBoardGameManager.RollType;

namespace BoardGame.RollDice;

/// <summary>The board that is played on, as it lies before the player, and the way to another one.</summary>
public sealed class BoardManagerCSOView : View<RollDiceBoardGameManager>
{
    private const float FirstLook = 0.5f, ChangeSeconds = 0.6f, Narrow = 0.06f;

    /// <summary>One for each type of board.</summary>
    public List<BoardCSOView> boards = [];

    public List<DiceVariableDoubleCSOView_6Side> dices = [];

    [Needed] public SceneCamera eye = null!;

    /// <summary>What the camera dives into.</summary>
    public Vector3 depth;

    private float _height;
    private Vector3 _place;

    protected override void OnCreated() => (_height, _place) = (eye.HalfHeight, eye.Transform.LocalPosition);

    protected override void Follow(RollDiceBoardGameManager data)
    {
        foreach (DiceVariableDoubleCSOView_6Side view in dices) view.Setup(data.Dices[view.index]);
        ShowBoard();
        Look(1);
        Listen(data.BoardManager.OnActiveBoardChanged, ShowBoard);
        Listen(data.BoardManager.OnChangeBoardStarted, Dive);
        EndWith(Leave);
        this.Delay(FirstLook, data.Continue);
    }

    private void ShowBoard()
    {
        foreach (BoardCSOView view in boards)
        {
            bool isOpen = view.boardType == Data!.Board!.BoardType;
            view.Object.Active = isOpen;
            if (isOpen) view.Setup(Data.Board);
            else view.TearDown();
        }
    }

    /// <summary>Into the mine, or out of it.</summary>
    private void Dive()
    {
        RollDiceBoardGameManager game = Data!;
        float seconds = ChangeSeconds * game.Timescale;
        Tween.Sequence()
            .Append(Tween.Number(1, 0, seconds, Look).Ease(Ease.InCubic))
            .Call(game.BoardManager.RefreshActivedBoard)
            .Append(Tween.Number(0, 1, seconds, Look).Ease(Ease.OutCubic))
            .Id(this).Link(this).OnCompleted(() =>
            {
                if (game.AutoRoll.Value) game.Roll(RollType.Auto);
            });
    }

    /// <param name="width">From 1, the whole board, to 0.</param>
    private void Look(float width)
    {
        eye.HalfHeight = _height * (Narrow + (1 - Narrow) * width);
        eye.Transform.LocalPosition = Vector3.LerpUnclamped(_place + depth, _place, width);
    }

    /// <summary>Whatever was under way happens without anybody watching.</summary>
    private void Leave()
    {
        Tweens.Kill(this);
        Data!.AutoRoll.SetCurrentValue(false);
        foreach (DiceVariableDoubleCSOView_6Side view in dices) view.TearDown();
        foreach (BoardCSOView view in boards) view.TearDown();
        if (Data.BoardManager.IsBoardChanging) Data.BoardManager.RefreshActivedBoard();
    }
}
