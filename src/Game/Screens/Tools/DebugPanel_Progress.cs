using System.IO.Compression;
using Engine;
using Varrow;
using Varrow.Server;

/// <summary>Plays somebody else's progress, at the time at which they left it: what the tests keep, or what was pasted.</summary>
public sealed class DebugPanel_Progress : SceneComponent
{
    private const int LaterDay = 21;
    private const double Patience = 10;

    public CopyPasteSaveDataTool pasted = null!;
    public DebugPanel_Clock clock = null!;
    public DebugPanel_Village village = null!;
    public DebugPanel_PiggyBank pig = null!;

    public void OpenDay(int day) => GoToDay(day).Forget();

    public void OpenPasted() => Open(PlayPasted).Forget();

    /// <summary>The player's own, in the game without tools.</summary>
    public void OpenOrdinary() => Open(static save =>
    {
        save.ReceiveFiles(Path.Combine(Files.Persistent, "../../Sawmill/files"));
        return true;
    }).Forget();

    public void OpenLastHourOfEvent() => GoToEvent().Forget();

    public void OpenLastDayOfSeason() => GoToDay(LaterDay, () => clock.GoToLastDayOfSeason()).Forget();

    public void OpenSecondIsland() => GoToDay(LaterDay, () =>
    {
        GameplayVariables.Instance.SetCameraMode(CameraMode.Village);
        village.UnlockNextIsland();
    }).Forget();

    public void OpenFullPig() => GoToDay(LaterDay, () => pig.Fill()).Forget();

    private static async Task GoToDay(int day, Action? andThen = null)
    {
        await Open(save => ReceiveDay(save, day));
        andThen?.Invoke();
    }

    private async Task GoToEvent()
    {
        await GoToDay(LaterDay);
        if (!await MainThread.Until(static () => GameEventManager.Instance?.MainEvent is { IsServerEvent: true }, Patience)) return;
        clock.GoToLastHourOfEvent();
        WorldGameEvent evt = GameEventManager.Instance!.MainEvent!;
        evt.LiveData.RefreshTimes();
        evt.TryJoin(static _ => { }, null);
        if (await MainThread.Until(() => evt.LiveData.HasJoined, Patience)) GameplayStatics.RequestWorldSwitch(evt.world, null);
    }

    /// <param name="receive">Hands the progress over.</param>
    private static async Task Open(Func<CloudSave, bool> receive)
    {
        await MainThread.Until(static () => GameplayStatics.StartupFinished && !GameplayStatics.IsInTransition);
        GameplayStatics.RequestChangeProvider(CloudSettings.LastAuthProvider, async () =>
        {
            if (Client.CloudSave is not { } save || !receive(save)) return false;
            // A while after it was left, lest anything lies in the future.
            WallClock.UtcNow = DateTime.UnixEpoch.AddSeconds(save.GetLastActiveTime() + 1);
            TimeController.Instance.Synchronize();
            await MainThread.Until(static () => TimeController.Instance.CurrentState != TimeController.State.Synching);
            save.ApplyDownloadedData(needReload: true);
            return true;
        });
        await MainThread.Until(static () => !GameplayStatics.IsInTransition);
    }

    private static bool ReceiveDay(CloudSave save, int day)
    {
        string folder = Directory.CreateTempSubdirectory("progress-").FullName;
        ZipFile.ExtractToDirectory(ContentFolder.PlaceOf($"../tests/Game.Tests/Runtime/Progress/day{day}.zip"), folder);
        save.ReceiveFiles(Path.Combine(folder, "files"));
        Directory.Delete(folder, recursive: true);
        return true;
    }

    private bool PlayPasted(CloudSave save)
    {
        bool isWaiting = pasted is { UsedOverrideData: true, SavedData: not null };
        pasted.SetOverrideData(false);
        return isWaiting && save.Receive(pasted.SavedData);
    }
}
