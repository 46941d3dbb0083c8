using Engine;
using KZRA.Core.CallbackLists;

namespace Brackwen;

/// <summary>Saving, for those who hold no service.</summary>
public static partial class SaveLoadStatics
{
    /// <summary>The running game scene listens here.</summary>
    [field: RunState] public static CallbackList<SaveRequestSource> OnSaveRequested { get; set; } = new();

    /// <summary>
    /// Whoever has something to save puts it into its storage now: all storages are written right after. Who writes elsewhere
    /// joins the token, writes and leaves it: inside the call, unless the flag allows to do it later.
    /// </summary>
    [field: RunState] public static CallbackList<SaveLoadToken, bool> OnSaveStart { get; set; } = new();

    /// <summary>All that there was at the last start is on disk. After a failure this comes when a later try has succeeded.</summary>
    [field: RunState] public static CallbackList OnSaveFinished { get; set; } = new();

    /// <summary>Not everything could be written. The game keeps trying.</summary>
    [field: RunState] public static CallbackList OnSaveFailed { get; set; } = new();

    /// <summary>Something that was saved makes no sense, and begins anew.</summary>
    [field: RunState] public static CallbackList OnLoadFailed { get; set; } = new();

    /// <summary>Does nothing outside the game scene.</summary>
    public static void RequestSave(SaveRequestSource source) => OnSaveRequested.Invoke(source);

    /// <summary>Waits until all that there is now is on disk. A save that is under way may have passed some of it.</summary>
    /// <param name="timeLimit">In real seconds.</param>
    /// <returns>False if the time was over before.</returns>
    public static async Task<bool> Save(SaveRequestSource source, double timeLimit = double.PositiveInfinity,
        CancellationToken stop = default)
    {
        bool isTaken = false, isSaved = false;
        OnSaveStart += HandleStart;
        OnSaveFinished += HandleFinished;
        try
        {
            RequestSave(source);
            return await MainThread.Until(() => isSaved, timeLimit, stop);
        }
        finally
        {
            OnSaveStart -= HandleStart;
            OnSaveFinished -= HandleFinished;
        }

        void HandleStart(SaveLoadToken token, bool isAsync) => isTaken = true;
        void HandleFinished() => isSaved = isTaken;
    }

    public static void TriggerSaveStart(SaveLoadToken token, bool isAsync) => OnSaveStart.Invoke(token, isAsync);

    public static void TriggerSaveFinished() => OnSaveFinished.Invoke();

    public static void TriggerSaveFailed() => OnSaveFailed.Invoke();

    public static void TriggerLoadFailed() => OnLoadFailed.Invoke();
}
