/*
 * Follows a new player through the first session and the return an hour later: buy the first saw,
 * watch gold rise, leave, and collect the offline earnings. PlayerRun drives the whole game, and a
 * second Start on the same run is the restart. The steps build on each other, since the rate
 * measured before leaving decides what the popup must pay.
 */
using Brackwen.MachineFeatureV2;
using Varrow;
using Varrow.Idle;

namespace Game.Tests.Runtime;

public sealed class FirstMinutesTests : IDisposable
{
    private readonly PlayerRun _player = new();

    /// <summary>
    /// Read at each use, so that after the second Start it gives the world shown then.
    /// </summary>
    private static World World => World.Shown!;

    private static MachineSystem Machines => World.ContentReferencing.MachineSystem;

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_new_player_buys_the_first_saw_earns_leaves_and_comes_back()
    {
        DateTime now = new(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc);
        _player.Start(now);
        _player.Play(2);
        Assert.True(SoundManager.Instance!.music!.IsPlaying);
        MachineDataCSO saw = Machines.allMachines.Find(machine => machine.Name == "square-deal")!;
        Assert.False(saw.UnlockModule.IsUnlocked.Value);
        SheetController.Instance!.Show(saw.DisplayModule.DisplayUI.MachineSheetData);
        _player.Play(1);
        _player.Press(SheetController.Instance.CurrentSheet!.Target, "unlock");
        Assert.True(saw.UnlockModule.IsUnlocked.Value);
        SheetController.Instance.Dismiss(true);
        double gold = World.Gold;
        _player.Play(20);
        Assert.True(World.Gold > gold);
        double rate = World.Parameters.ProcessEarningNoRV.Value;
        _player.Run.Pause();

        _player.Start(now.AddHours(1));
        // Looked up again, because saw was fetched before the restart.
        Assert.True(Machines.allMachines.Find(machine => machine.Name == "square-deal")!.UnlockModule.IsUnlocked.Value);
        OfflinePopup? away = null;
        _player.Until(() => (away = OfflinePopupController.Instance?.Container.Current as OfflinePopup) != null);
        _player.Play(1);
        double before = World.Gold;
        _player.Press(away!, "take");
        _player.Play(1);
        // An hour has 3600 seconds, so 100 either way are allowed for, and ten seconds at the full
        // rate cover what the saw earns while the popup is being taken.
        Assert.InRange(World.Gold - before, 3500 * rate * World.offlineFactor, 3700 * rate * World.offlineFactor + 10 * rate);
        Assert.Empty(Logged.Errors);
    }
}
