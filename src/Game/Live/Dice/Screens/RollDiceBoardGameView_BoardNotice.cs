using Engine;
using KZRA.Core.MVC;
using SupervisorV2;

namespace BoardGame.RollDice;

/// <summary>
/// Calls out what the dice show and each lap, and says a word about the field on which the cart stops. What was won there is hidden by the cart, and shown
/// until the next throw.
/// </summary>
public sealed class RollDiceBoardGameView_BoardNotice : View<RollDiceBoardGameManager>
{
    private const float CallSeconds = 0.8f, SayingSeconds = 0.8f, SecondsPerLetter = 0.035f;

    private Routine? _callEnd, _sayingEnd;

    public string Call { get; private set; } = "";

    public string Saying { get; private set; } = "";

    public bool IsCalling => Call != "";

    public bool IsSaying => Saying != "";

    public RewardValue? Won { get; private set; }

    public bool HasWon => Won != null;

    protected override void Follow(RollDiceBoardGameManager data)
    {
        Listen(data.Dices[0].OnBeforeRollComplete, CallThrow);
        foreach (BoardCSO board in data.BoardManager.Boards)
        {
            Listen(board.OnLapCompleted, () => Show(data.LapCompletedTooltip));
            Listen(board.OnCartStopped, Say);
            Listen(board.Operator.OnStarted, () => SetWon(null));
            Listen(board.OnRewardsGiven, (_, givens) => SetWon(givens is [var first, ..] ? new(first.givingData) : null));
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

    private void Say(Cell cell)
    {
        string saying = $"{cell.CurrentResultElement?.Saying}\n{WhereSheWorks(cell)}".Trim();
        if (saying == "") return;
        SetSaying(saying);
        _sayingEnd?.Stop();
        _sayingEnd = this.Delay(SayingSeconds + saying.Length * SecondsPerLetter, () => SetSaying(""));
    }

    /// <summary>Says which machine the won manager waits for, if the player doesn't have that machine yet.</summary>
    private static string? WhereSheWorks(Cell cell) =>
        cell.DisplayedReward?.Supervisor is { } who
        && who.BehaviorModule.Behaviors.OfType<SupervisorBehavior_MachineEffect>()
            .FirstOrDefault() is { Machine: { UnlockModule.IsUnlocked.Value: false } machine }
            ? string.Format(T._("Dice/She waits"), who.DisplayModule.DisplayName, machine.DisplayModule.DisplayName) : null;

    private void SetWon(RewardValue? won)
    {
        Won = won;
        TriggerChangedAll();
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
