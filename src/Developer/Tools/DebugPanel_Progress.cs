using System.IO.Compression;
using Engine;
using Varrow;
using Varrow.Server;

/// <summary>Plays other progress, at the time that belongs to it: what the tests keep, or what was pasted.</summary>
public sealed class DebugPanel_Progress : SceneComponent
{
    private const int LaterDay = 21;
    private const double Patience = 30;

    /// <summary>With the number of days added: a little after that day's progress was kept.</summary>
    private static readonly DateTime SavedAt = new(2030, 4, 30, 4, 0, 0, DateTimeKind.Utc);

    /// <summary>The first one behind the later day.</summary>
    private static readonly DateTime LastHourOfCreek = new(2030, 5, 27, 5, 0, 0, DateTimeKind.Utc);

    [Needed] public CopyPasteSaveDataTool pasted = null!;
    [Needed] public DebugPanel_Clock clock = null!;
    [Needed] public DebugPanel_Village village = null!;
    [Needed] public DebugPanel_PiggyBank pig = null!;

    public void OpenDay(int day) => GoToDay(day).Forget();

    public void OpenPasted() => Open(PlayPasted).Forget();

    /// <summary>The player's own, in the game without tools.</summary>
    public void OpenOrdinary() => Open(static save =>
    {
        string folder = Path.Combine(Files.Persistent, "../../Sawmill/files");
        bool isThere = Directory.Exists(folder);
        if (isThere) save.ReceiveFiles(folder);
        return isThere;
    }).Forget();

    public void OpenLastHourOfEvent() => GoToEvent().Forget();

    public void OpenLastDayOfSeason() => GoToSeason().Forget();

    public void OpenSecondIsland() => GoToDay(LaterDay, () =>
    {
        village.UnlockNextIsland();
        Scenes.FindComponent<VillageToggle>()?.Toggle();
    }).Forget();

    public void OpenFullPig() => GoToDay(LaterDay, pig.Fill).Forget();

    private static async Task GoToDay(int day, Action? andThen = null)
    {
        await Open(save => ReceiveDay(save, day), SavedAt.AddDays(day));
        andThen?.Invoke();
    }

    private async Task GoToSeason()
    {
        await GoToDay(LaterDay);
        if (await MainThread.Until(static () => NewpassMainManager.Instance?.CurrentPass is { IsActive: true }, Patience)) clock.GoToLastDayOfSeason();
    }

    private static async Task GoToEvent()
    {
        await Open(static save => ReceiveDay(save, LaterDay), LastHourOfCreek);
        if (!await MainThread.Until(static () => WorldGameEvent.Main is { IsServerEvent: true, LiveData.HasEnded: false }, Patience)) return;
        WorldGameEvent evt = WorldGameEvent.Main!;
        evt.TryJoin(static _ => { }, null);
        if (await MainThread.Until(() => evt.LiveData.HasJoined && !GameplayStatics.IsInTransition, Patience))
            GameplayStatics.RequestWorldSwitch(evt.world, null);
    }

    /// <param name="receive">Hands the progress over.</param>
    /// <param name="time">The time at which the player begins. By default it is now, or the save's last active time if that is later.</param>
    private static async Task Open(Func<CloudSave, bool> receive, DateTime? time = null)
    {
        // Whoever waited, too, may have begun first.
        while (!GameplayStatics.StartupFinished || GameplayStatics.IsInTransition)
            await MainThread.Until(static () => GameplayStatics.StartupFinished && !GameplayStatics.IsInTransition);
        // Otherwise this would count as a first visit, on which nothing is for sale.
        Settings.PreviousVersion = Settings.CurrentVersion;
        GameplayStatics.RequestChangeProvider(CloudSettings.LastAuthProvider, async () =>
        {
            if (Client.CloudSave is not { } save || !receive(save)) return false;
            DateTime last = DateTime.UnixEpoch.AddSeconds(save.GetLastActiveTime() + 1), now = DateTime.UtcNow;
            WallClock.UtcNow = time ?? (last > now ? last : now);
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
