using Engine;
using KZRA.Core.MVC;

namespace BoardGame.RollDice;

/// <summary>Calls out what the dice show and each lap, and says a word about the field on which the cart stops.</summary>
public sealed class RollDiceBoardGameView_BoardNotice : View<RollDiceBoardGameManager>
{
    private const float CallSeconds = 0.8f, SayingSeconds = 1.8f;

    private Routine? _callEnd, _sayingEnd;

    public string Call { get; private set; } = "";

    public string Saying { get; private set; } = "";

    public bool IsCalling => Call != "";

    public bool IsSaying => Saying != "";

    protected override void Follow(RollDiceBoardGameManager data)
    {
        Listen(data.Dices[0].OnBeforeRollComplete, CallThrow);
        foreach (BoardCSO board in data.BoardManager.Boards)
        {
            Listen(board.OnLapCompleted, () => Show(data.LapCompletedTooltip));
            Listen(board.OnCartStopped, cell => Say(cell.CurrentResultElement?.Saying ?? ""));
        }
    }

    private void CallThrow()
    {
        if (Data!.Total == BoardCSO.LuckyTotal) Show(Data.Lucky7Tooltip);
        if (Data.IsDouble) Show(Data.DoubleDiceTooltip);
    }

    private void Show(string call)
    {
        // Off first, so that whatever moves it begins anew.
        SetCall("");
        SetCall(call);
        _callEnd?.Stop();
        _callEnd = this.Delay(CallSeconds * Data!.Timescale, () => SetCall(""));
    }

    private void Say(string saying)
    {
        if (saying == "") return;
        SetSaying(saying);
        _sayingEnd?.Stop();
        _sayingEnd = this.Delay(SayingSeconds, () => SetSaying(""));
    }

    private void SetCall(string call)
    {
        Call = call;
        TriggerChangedAll();
    }

    private void SetSaying(string saying)
    {
        Saying = saying;
        TriggerChangedAll();
    }
}
