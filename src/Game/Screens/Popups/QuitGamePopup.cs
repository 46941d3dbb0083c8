using Brackwen;
using Engine;
using Varrow;

/// <summary>Asks whether the player really wants to go. By then the game is saved.</summary>
public sealed class QuitGamePopup : Popup
{
    private const float DismissDuration = 0.2f;

    static QuitGamePopup() => RunReset.Register(static () => OnBeforeQuit = null);

    public static event Action? OnBeforeQuit;

    public void QuitGame()
    {
        Dismiss(false, DismissDuration);
        OnBeforeQuit?.Invoke();
        // The program saves once more when it closes.
        Utils.FinishActivity();
    }

    public void No() => Dismiss(true, DismissDuration);

    protected override void OnShown()
    {
        base.OnShown();
        SaveLoadStatics.RequestSave(SaveRequestSource.Forced);
    }
}
