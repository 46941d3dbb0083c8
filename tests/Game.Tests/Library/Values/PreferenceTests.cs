using Engine;
using KZRA.Core;
using OstrelExtra;

namespace Game.Tests.Library;

public class PreferenceTests
{
    [Fact]
    public void Evented_values_live_in_the_preferences()
    {
        using GameRun run = new();
        EventedPrefBool sound = new("sound", true);
        EventedPrefString name = new("name");
        int changes = 0;
        sound.OnValueChanged += () => changes++;
        Assert.True(sound);
        Assert.Null(name.Value);
        Assert.False(sound.HasKey());
        sound.Value = false;
        sound.Value = false;
        Assert.Equal((2, 0, true), (changes, Preferences.GetInt("sound", 5), sound.HasKey()));
        Preferences.SetInt("sound", 2);
        Assert.True(sound);
        Preferences.SetInt("sound", -1);
        Assert.False(sound);
        Assert.Equal(-1.5f, new EventedPrefFloat("far", -1.5f));
    }

    [Fact]
    public void Cached_values_are_written_when_someone_has_set_them()
    {
        using GameRun run = new();
        CachedPrefInt pref = new("level", 5);
        Assert.Equal(0, pref.Value);
        pref.Load();
        pref.Save();
        Assert.Equal((5, false), (pref.Value, pref.HasKey()));
        pref.Value = 7;
        Assert.False(pref.HasKey());
        pref.Save();
        Assert.Equal(7, Preferences.GetInt("level"));

        CachedPref<bool> always = new CachedPrefBool("music", true).SetAlwaysSaved(true);
        always.Load();
        always.Save();
        Assert.Equal(1, Preferences.GetInt("music"));
    }
}
