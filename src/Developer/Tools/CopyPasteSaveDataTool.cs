using Brackwen;
using Engine;
using Varrow;
using Varrow.Server;

/// <summary>Takes a player's whole progress from one game to another, as a line of text.</summary>
public sealed class CopyPasteSaveDataTool : SceneComponent
{
    private const string MetaData = "saveData";
    private const float LongestSave = 10;

    /// <summary>Pasted progress waits to be played.</summary>
    public bool UsedOverrideData { get; private set; }

    public byte[]? SavedData { get; private set; }

    public static void CopyString(string textToCopy) => textToCopy.CopyToClipboard();

    public void CopySaveData() => Copy().Forget();

    /// <summary>What was pasted before stays until somebody has played it.</summary>
    public void PasteSaveData()
    {
        if (UsedOverrideData && SavedData != null) return;
        string[] parts = Device.Clipboard.Split(';');
        byte[] data = new byte[parts.Length > 1 ? parts[1].Length : 0];
        if (parts[0] != MetaData || parts.Length < 2 || !Convert.TryFromBase64String(parts[1].Trim(), data, out int length) || length == 0)
        {
            Log.Error("Paste Wrong Save Data");
            return;
        }
        (SavedData, UsedOverrideData) = (data[..length], true);
        Log.Info("Paste Save Data Complete");
    }

    public void SetOverrideData(bool value) => UsedOverrideData = value;

    private static async Task Copy()
    {
        if (Client.CloudSave is not { } save || !await SaveLoadStatics.Save(SaveRequestSource.Manual, LongestSave, default)) return;
        CopyString($"{MetaData};{Convert.ToBase64String(save.Serialize())}");
        Log.Info("Copy Save Data Complete");
    }
}
