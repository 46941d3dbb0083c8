using Engine;
using Varrow;

namespace Game.Tests.Factory;

public class YardSoundTests
{
    [Fact]
    public void Axes_vehicles_and_machines_are_heard_at_work()
    {
        using WholeGame game = new(earns: true);
        HashSet<string> heard = [];
        game.Until(() =>
        {
            heard.UnionWith(Scenes.FindComponents<SoundSource>().Where(static source => source.IsPlaying).Select(static source => source.Clip?.Name ?? ""));
            return heard.Contains("ChopTree") && heard.Contains("Truck") && heard.Contains("PeelingGen1");
        });
        SoundSource machine = Scenes.FindComponents<SoundSource>().First(static source => source.Clip?.Name == "PeelingGen1");
        Assert.False(machine.Mute);
        Settings.SfxEnabled.Value = false;
        Assert.True(machine.Mute);
        Assert.Empty(WholeGame.Errors);
    }
}
