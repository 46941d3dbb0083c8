using Engine;

public sealed class MusicPlayerTests : IDisposable
{
    private readonly GameRun _run = new(1);
    private readonly TestSounds _sounds = new();
    private readonly MusicPlayer _music = new SceneObject("music").Add<MusicPlayer>();

    public MusicPlayerTests() => Sounds.Mixer = _sounds.Mixer;

    public void Dispose() => _run.Dispose();

    /// <summary>What is heard on both sides after some time.</summary>
    private (float Left, float Right) After(double seconds)
    {
        float[] heard = [];
        for (int i = 0; i < Math.Round(seconds * 50); i++)
        {
            _run.Frame(0.02);
            heard = _sounds.Hear(0.02);
        }
        return (MathF.Round(heard[^2], 2), MathF.Round(heard[^1], 2));
    }

    [Fact]
    public void Music_fades_in_and_makes_room_for_popups_and_great_moments()
    {
        _music.Clip = new("Calm", _sounds.Record(48000, _ => 0.5f));
        _music.Loop = true;
        _music.Play();
        Assert.InRange(After(0.24).Left, 0.2f, 0.3f);
        Assert.Equal((0.5f, 0.5f), After(0.3));

        _music.Volume = 0.2f;
        Assert.InRange(After(0.16).Left, 0.25f, 0.35f);
        Assert.Equal(0.1f, After(0.2).Left);
        _music.Volume = 1;
        Assert.InRange(After(0.4).Left, 0.25f, 0.35f);
        Assert.Equal(0.5f, After(0.5).Left);

        SoundClip evolve = new("Evolve", _sounds.Record(480, _ => 0)) { Hush = 0.6f };
        _music.Object.Add<SoundSource>().PlayOnce(evolve);
        Assert.Equal(0.3f, After(0.9).Left);
        Assert.Equal(0.5f, After(1).Left);
    }

    [Fact]
    public void Busy_music_takes_over_at_the_same_place_and_gives_it_back()
    {
        // Both pieces climb in the same steps, the calm one on the left, the busy one on the right.
        const int length = 4 * SoundRecording.Rate;
        static float Climb(int n) => n % 2000 / 4000f;
        _music.Clip = new("Calm", _sounds.RecordStereo(length, Climb, _ => 0))
        {
            Busy = new("Busy", _sounds.RecordStereo(length, _ => 0, Climb)),
        };
        _music.Loop = true;
        _music.Play();
        After(0.7);
        _music.IsBusy = true;
        After(1);
        float[] half = _sounds.Hear(0.001);
        Assert.True(half[^1] > 0.01f);
        Assert.Equal(half[^2], half[^1], 0.002f);

        var (left, right) = After(1.1);
        Assert.True(left == 0 && right > 0);
        _music.IsBusy = false;
        (left, right) = After(2.1);
        Assert.True(left > 0 && right == 0);
    }
}
