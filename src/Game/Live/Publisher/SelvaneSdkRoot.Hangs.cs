using System.Text.Json;
using Engine;

namespace Selvane.Sdk;

// A game that hangs can't tell of it: that waits for the next start.
public sealed partial class SelvaneSdkRoot
{
    private readonly string _hangPath = Path.Combine(Files.Persistent, "anr.json");

    private void WatchForHangs()
    {
        _watch?.Dispose();
        _watch = new(ApplicationCallbackListener, OnANR);
    }

    /// <summary>Called on another thread, because the game's own hangs.</summary>
    private void OnANR(string text)
    {
        JsonElements.ANRData hang = new(text, (int)(Environment.WorkingSet >> 20), Scenes.Active.Name, WallClock.UtcNow);
        Files.WriteInBackground(() => Files.Write(_hangPath, JsonSerializer.SerializeToUtf8Bytes(hang)));
    }

    private void TrackANR()
    {
        if (Files.Read(_hangPath, static json => JsonSerializer.Deserialize<JsonElements.ANRData>(json)) is not { } hang) return;
        Track(() => EventFactory.GetANREvent(hang.text, hang.ram, hang.scene, hang.time), forced: true);
        File.Delete(_hangPath);
    }
}
