using Engine;
using KZRA.Core.CallbackLists;
using Varrow.Server;

namespace Brackwen;

/// <summary>Saving, for those who hold no service.</summary>
public static partial class SaveLoadStatics
{
    private static CallbackList<SaveLoadToken, bool>? _onSaveStart;
    private static CallbackList? _onSaveFinished;

    static SaveLoadStatics() => RunReset.Register(() =>
    {
        _onSaveStart = null;
        _onSaveFinished = null;
        OnSaveRequested = null;
        SaveUploaderOrProgressor.Clear();
    });

    /// <summary>The running game scene listens here.</summary>
    public static event Action<SaveRequestSource>? OnSaveRequested;

    /// <summary>
    /// Whoever has something to save puts it into its storage now: all storages are written right after. Who writes elsewhere
    /// joins the token, writes and leaves it: inside the call, unless the flag allows to do it later.
    /// </summary>
    public static event Action<SaveLoadToken, bool>? OnSaveStart
    {
        add => _onSaveStart += value;
        remove => _onSaveStart -= value;
    }

    /// <summary>Everything is on disk. After a failure this comes when a later try has succeeded.</summary>
    public static event Action? OnSaveFinished
    {
        add => _onSaveFinished += value;
        remove => _onSaveFinished -= value;
    }

    /// <summary>Does nothing outside the game scene.</summary>
    public static void RequestSave(SaveRequestSource source) => OnSaveRequested?.Invoke(source);

    public static void TriggerSaveStart(SaveLoadToken token, bool isAsync) => _onSaveStart?.Invoke(token, isAsync);

    public static void TriggerSaveFinished() => _onSaveFinished?.Invoke();
}
