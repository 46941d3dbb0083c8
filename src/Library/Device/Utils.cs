using System.Text;
using Engine;

/// <summary>Questions in front of the game, and what is known of the program.</summary>
public static class Utils
{
    private const string PackageName = "sawmill";

    /// <summary>Waits for the answer to the latest question.</summary>
    [RunState] private static Action<int>? _alertCallback;

    /// <summary>Names this device, the same at every start.</summary>
    public static string VendorIdentifier => Device.Id;

    private static Version Version => Surroundings.Instance.Version;

    public static string GetPackageName() => PackageName;

    public static string GetAppVersionName() => Version.ToString(3);

    /// <summary>Grows with every version: 1.4.2 has 10402.</summary>
    public static int GetAppVersionCode() => (Version.Major * 100 + Version.Minor) * 100 + Version.Build;

    /// <summary>Closes the game after this frame.</summary>
    public static void FinishActivity() => GameRun.Current?.Quit();

    /// <summary>The first digits, at most 32, of a number that nobody else has.</summary>
    public static string NewGuid(int length) => Guid.NewGuid().ToString("N")[..length];

    /// <summary>For logs: quotes within the texts stay as they are.</summary>
    public static string ToJsonString(IReadOnlyDictionary<string, string> data)
    {
        StringBuilder text = new("{");
        foreach ((string key, string value) in data) text.Append(text.Length > 1 ? ", " : "").Append($"\"{key}\" : \"{value}\"");
        return text.Append('}').ToString();
    }

    /// <summary>Buttons without a text are left out. The answer is 0 for ok, 1 for cancel and 2 for more.</summary>
    public static void ShowSystemAlert(
        string title, string message, string? okButton, string? cancelButton = null, string? moreButton = null,
        Action<int>? callback = null)
    {
        if (_alertCallback != null) Log.Error("Alert callback is not null");
        _alertCallback = callback;
        string?[] texts = [okButton, cancelButton, moreButton];
        int[] shown = [.. Enumerable.Range(0, texts.Length).Where(place => !string.IsNullOrEmpty(texts[place]))];
        Device.Ask(title, message, [.. shown.Select(place => texts[place]!)], place => Answer(callback, shown[place]));
    }

    public static void ShowOfflineAlert() => ShowSystemAlert(
        T._("General/Oops"), T._("Game/You seem to be offline. Please check you network connection."), T._("General/OK"));

    public static void ShowRatePopup(string title, string message, string rateButton, string cancelButton) =>
        ShowSystemAlert(title, message, rateButton, cancelButton, callback: OnRateDialogClicked);

    private static void OnRateDialogClicked(int i)
    {
        if (i == 0) StoreUtils.OpenStore(PackageName);
    }

    /// <summary>A later question has taken the place of an earlier one, whose answer nobody waits for.</summary>
    private static void Answer(Action<int>? callback, int button)
    {
        if (callback == null || callback != _alertCallback) return;
        _alertCallback = null;
        callback(button);
    }
}
