using Engine;
using KZRA.Core.MVC;
using RollType = BoardGame.RollDice.RollDiceBoardGameManager.RollType;

namespace BoardGame.RollDice;

/// <summary>The board that is played on, as it lies before the player, and the way to another one.</summary>
public sealed class BoardManagerCSOView : View<RollDiceBoardGameManager>
{
    private const float FirstLook = 0.5f, ChangeSeconds = 0.6f, Narrow = 0.06f;

    /// <summary>From this width on the buttons stand beside the board, in units of the interface.</summary>
    private const float WideRoom = 2300;

    /// <summary>What the interface needs above and below the board.</summary>
    private static readonly (float Above, float Below) Narrowly = (300, 410), Widely = (130, 40);

    /// <summary>The board as the camera sees it.</summary>
    private static readonly Vector2 BoardSize = new(15.6f, 17.5f);

    /// <summary>A view for each type of board.</summary>
    public List<BoardCSOView> boards = [];

    public List<DiceVariableDoubleCSOView_6Side> dices = [];

    [Needed] public SceneCamera eye = null!;

    /// <summary>What the camera dives into.</summary>
    public Vector3 depth;

    private float _height, _width = 1;
    private Vector3 _middle, _place;

    protected override void OnCreated() => _middle = eye.Transform.LocalPosition;

    protected override void OnEnabled()
    {
        this.ListenToResize(Fit);
        Fit();
    }

    protected override void Follow(RollDiceBoardGameManager data)
    {
        foreach (DiceVariableDoubleCSOView_6Side view in dices) view.Setup(data.Dices[view.index]);
        ShowBoard();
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

    /// <summary>Makes the board as large as the room that the interface leaves.</summary>
    private void Fit()
    {
        Vector2 room = new Vector2(Screen.Width, Screen.Height) / Screen.Scale;
        bool isWide = room.X >= WideRoom && room.X > room.Y;
        (float above, float below) = isWide ? Widely : Narrowly;
        float perUnit = BoardSize.Y / (room.Y - above - below);
        if (!isWide) perUnit = Math.Max(perUnit, BoardSize.X / room.X);
        _height = perUnit * room.Y / 2;
        _place = _middle - eye.Transform.LocalRotation * Vector3.Up * ((below - above) / 2 * perUnit);
        Look(_width);
    }

    /// <param name="width">From 1, the whole board, to 0.</param>
    private void Look(float width)
    {
        _width = width;
        eye.HalfHeight = _height * (Narrow + (1 - Narrow) * width);
        eye.Transform.LocalPosition = Vector3.LerpUnclamped(_place + depth, _place, width);
    }

    /// <summary>Stops showing the boards. What was under way is finished at once.</summary>
    private void Leave()
    {
        Tweens.Kill(this);
        Look(1);
        Data!.AutoRoll.SetCurrentValue(false);
        foreach (DiceVariableDoubleCSOView_6Side view in dices) view.TearDown();
        foreach (BoardCSOView view in boards) view.TearDown();
        if (Data.BoardManager.IsBoardChanging) Data.BoardManager.RefreshActivedBoard();
    }
}
