using Brackwen;
using Engine;
using KZRA.Core.CallbackLists;
using Varrow;

/// <summary>Asks whether the player really wants to go. By then the game is saved.</summary>
public sealed class QuitGamePopup : Popup
{
    [field: RunState] public static CallbackList OnBeforeQuit { get; set; } = new();

    public void QuitGame()
    {
        Dismiss(false);
        OnBeforeQuit.Invoke();
        // The program saves once more when it closes.
        Utils.FinishActivity();
    }

    public void No() => Dismiss(true);

    protected override void OnShown()
    {
        base.OnShown();
        SaveLoadStatics.RequestSave(SaveRequestSource.Forced);
    }
}
