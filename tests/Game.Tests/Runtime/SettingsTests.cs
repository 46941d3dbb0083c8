using Engine;
using Varrow;

namespace Game.Tests.Runtime;

public class SettingsTests
{
    [Fact]
    public void Every_start_is_counted_and_choices_last()
    {
        string folder = TestFolder.New();
        int version = Settings.VersionCode;
        using (GameRun run = new(folder: folder))
        {
            Settings.Initialize();
            Assert.Equal((true, false, 1, version, version),
                (Settings.GameFirstLaunch, Settings.GameUpdated, Settings.LaunchCount, Settings.FirstInstalledVersion,
                    Settings.CurrentVersion));
            // Before any scene is open.
            ScreenTimeExecutor.Start();
            run.Play(12, 1);
            Settings.MusicVolume.Value = 0.25f;
            Settings.IrritatingPopup = 3;
            Settings.CurrentVersion = 1;
            run.Pause();
        }
        using (GameRun run = new(folder: folder))
        {
            Settings.Initialize();
            Assert.Equal((false, true, 2, version),
                (Settings.GameFirstLaunch, Settings.GameUpdated, Settings.LaunchCount, Settings.FirstInstalledVersion));
            Assert.Equal((0.25f, 1, true), (Settings.MusicVolume.Value, Settings.IrritatingPopup, Settings.SfxEnabled.Value));
            Assert.InRange(Settings.ScreenTimeSinceInstall, 10, 17);
            Assert.InRange(Settings.HoursSinceInstall, 0, 0.1f);
        }
    }
}
