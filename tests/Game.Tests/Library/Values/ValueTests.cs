using Engine;
using Varrow;

namespace Game.Tests.Library;

public class ValueTests
{
    [Fact]
    public void A_preference_is_read_once_and_written_each_time()
    {
        using GameRun run = new();
        int reads = 0;
        List<int> changes = [];
        PlayerPrefsValue<int> volume = new("volume", (key, otherwise) =>
        {
            reads++;
            return Preferences.GetInt(key, otherwise);
        }, Preferences.SetInt, 5);
        volume.OnValueChanged += () => changes.Add(volume.Value);
        Assert.Equal((5, 5, 1), (volume.Value, volume, reads));
        volume.Value = 7;
        volume.Value = 7;
        Assert.Equal((7, 1, 7), (volume.Value, reads, Preferences.GetInt("volume")));
        Assert.Equal([7, 7], changes);
        Preferences.SetInt("volume", 8);
        volume.Reset();
        Assert.Equal((8, 2), (volume.Value, reads));
    }
}
