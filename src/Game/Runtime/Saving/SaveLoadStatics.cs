using Engine;
using KZRA.Core.CallbackLists;
using Varrow.Server;

namespace Brackwen;

/// <summary>Saving, for those who hold no service.</summary>
public static class SaveLoadStatics
{
    private static CallbackList<SaveLoadToken, bool>? _onSaveStart;
    private static CallbackList? _onSaveFinished;

    static SaveLoadStatics() => RunReset.Register(() =>
    {
        _onSaveStart = null;
        _onSaveFinished = null;
    });

    /// <summary>
    /// Whoever has something to write joins the token, writes and leaves it: inside the call, unless the flag allows to
    /// do it later.
    /// </summary>
    public static event Action<SaveLoadToken, bool>? OnSaveStart
    {
        add => _onSaveStart += value;
        remove => _onSaveStart -= value;
    }

    public static event Action? OnSaveFinished
    {
        add => _onSaveFinished += value;
        remove => _onSaveFinished -= value;
    }

    /// <summary>What was saved is still on its way to the server.</summary>
    [DeclaredOnly]
    public static bool IsSaveUploadOrProgressing => false;

    /// <summary>How far the player has come, for the server.</summary>
    [DeclaredOnly]
    public static ProgressData CreateProgressData() => new(0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, "");

    [DeclaredOnly]
    public static void RequestSave(SaveRequestSource source) { }

    public static void TriggerSaveStart(SaveLoadToken token, bool isAsync) => _onSaveStart?.Invoke(token, isAsync);

    public static void TriggerSaveFinished() => _onSaveFinished?.Invoke();
}
