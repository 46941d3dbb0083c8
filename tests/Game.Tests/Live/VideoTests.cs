using Engine;
using Game.Tests.Runtime;
using KZRA.Core;
using Services;
using Varrow.Idle;

namespace Game.Tests.Live;

public sealed class VideoTests : IDisposable
{
    private readonly PlayerRun _player = new();

    private static World World => GameplayVariables.Instance.GetActiveWorld()!;

    public void Dispose() => _player.Dispose();

    [Theory]
    [InlineData(Mood.Well)]
    [InlineData(Mood.Broken)]
    public void Time_away_is_paid_twice_for_a_video_if_there_is_one(Mood ads)
    {
        DateTime now = new(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc);
        _player.Start(now);
        foreach (TutorialStep step in TutorialManager.Instance!.Steps) step.ForceComplete();
        _player.Play(1);
        _player.Open(now.AddHours(1));
        if (ads != Mood.Well) _player.Moods["ads"] = ads;
        OfflinePopup? away = null;
        _player.Until(() => (away = OfflinePopupController.Instance?.Container?.Current as OfflinePopup) != null);
        _player.Play(1);
        Assert.Equal(ads == Mood.Well, away!.Transform.FindDeep("video")!.Object.ActiveInScene);
        if (ads != Mood.Well) return;
        double gold = World.Gold, rate = World.Parameters!.ProcessEarning.Value;
        _player.Press(away, "video");
        Assert.Single(Device.Dialogs).Answer(0);
        _player.Play(1);
        Assert.InRange(World.Gold - gold, 2 * away.Data!.bonus, 2 * away.Data.bonus + 3 * rate);
    }
}
