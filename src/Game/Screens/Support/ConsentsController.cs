using Engine;

/// <summary>Asks what may be done with the player's data. The game waits for it.</summary>
public static class ConsentsController
{
    public static void Initialize(Action? onInitialized) => Ask(onInitialized).Forget();

    private static async Task Ask(Action? onInitialized)
    {
        if (GdprPopup.HasAgreed)
            Logger.Log(nameof(ConsentsController), "Skipping QXV GDPR");
        else if (LauncherPopupController.Instance is not { } popups)
            Logger.Error(nameof(ConsentsController), "Require GdprCanvas");
        else
        {
            popups.Show<GdprPopup>();
            await MainThread.Until(static () => GdprPopup.HasAgreed);
        }
        onInitialized?.Invoke();
    }
}
