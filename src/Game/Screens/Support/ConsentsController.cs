using Engine;
using Varrow;

/// <summary>Settles what may be done with the player's data. The game waits for it.</summary>
public static class ConsentsController
{
    /// <summary>In seconds: without the service, the game asks its own question.</summary>
    private const double TimeLimit = 3;

    /// <summary>Where there is none, the game always asks itself.</summary>
    [field: RunState] public static IConsentService? Service { get; set; }

    public static void Initialize(Action? onInitialized) => Settle(onInitialized).Forget();

    private static async Task Settle(Action? onInitialized)
    {
        Task<bool> asking = ServiceAsks();
        // Players who have answered before play at once.
        if (!Terms.AreSettled && !await asking) await Ask();
        onInitialized?.Invoke();
    }

    private static async Task<bool> ServiceAsks()
    {
        try
        {
            if (Service?.Initialize() is not { } starting || !await starting.Within(TimeLimit) || !starting.Result) return false;
            if (await Service.ShowFirstLayer()) Terms.Settle();
            return true;
        }
        catch (Exception exception)
        {
            Logger.Error(nameof(ConsentsController), "The consent service does not work: {0}", exception.Message);
            return false;
        }
        finally
        {
            AnalyticCMPExecutor.End();
        }
    }

    private static async Task Ask()
    {
        if (LauncherPopupController.Instance is not { } popups)
            Logger.Error(nameof(ConsentsController), "Require GdprCanvas");
        else
        {
            popups.Show<GdprPopup>();
            await MainThread.Until(static () => Terms.AreSettled);
        }
    }
}

/// <summary>Knows where the law wants players asked about their data, and asks them in its own words.</summary>
public interface IConsentService
{
    /// <summary>Whether it has to ask here.</summary>
    Task<bool> Initialize();

    /// <summary>Shows its questions until the player closes them.</summary>
    /// <returns>Whether they were answered.</returns>
    Task<bool> ShowFirstLayer();
}
