using Engine;

namespace Brackwen;

/// <summary>Saving, for those who hold no service.</summary>
[DeclaredOnly]
public static class SaveLoadStatics
{
    public static event Action? OnSaveFinished { add { } remove { } }

    /// <summary>What was saved is still on its way to the server.</summary>
    public static bool IsSaveUploadOrProgressing => false;

    public static void RequestSave(SaveRequestSource source) { }
}
