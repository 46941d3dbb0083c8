using Engine;

public sealed class SoundSourceTests : IDisposable
{
    private readonly GameRun _run = new(1);
    private readonly TestSounds _sounds = new();
    private readonly SoundSource _source = new SceneObject("saw").Add<SoundSource>();

    public void Dispose() => _run.Dispose();

    /// <summary>0.5 s of start-up, 1 s of loop, 0.5 s of wind-down.</summary>
    private SoundClip Machine() => new("Saw", _sounds.Record(96000, n => n / 96000f, 24000, 72000));

    private void Frames(double seconds) => _run.Play(seconds, 0.01);

    [Fact]
    public void Without_a_device_sounds_end_after_their_length()
    {
        _source.Clip = Machine();
        _source.Play();
        FrameTime.Scale = 0;
        Frames(1.98);
        Assert.True(_source.IsPlaying);
        Assert.Equal(1.98f, _source.Position, 0.001f);
        Frames(0.03);
        Assert.False(_source.IsPlaying);

        _source.Loop = true;
        _source.Play();
        Frames(10.25);
        Assert.True(_source.IsPlaying);
        Assert.Equal(1.25f, _source.Position, 0.001f);
        _source.Object.Active = false;
        Assert.False(_source.IsPlaying);
    }

    [Fact]
    public void Machines_told_to_loop_only_after_their_start_up_play_on_without_a_stumble()
    {
        Sounds.Mixer = _sounds.Mixer;
        _source.Clip = Machine();
        _source.Play();
        Frames(0.52);
        _source.Loop = true;
        _source.Position = _source.Clip.LoopStart;
        _source.Play();
        Frames(0.01);
        float[] heard = _sounds.Hear(1);
        Assert.All(heard.Skip(2).Zip(heard), p => Assert.True(Math.Abs(p.First - p.Second) < 0.0002f));

        _source.Loop = false;
        _source.Position = _source.Clip.LoopEnd;
        _source.Play();
        Assert.Equal(1.5f, _source.Position, 0.001f);
        Frames(0.51);
        Assert.False(_source.IsPlaying);
        _source.Play();
        Assert.Equal(0, _source.Position);
    }

    [Fact]
    public void Once_played_sounds_overlap_and_follow_mute_volume_and_distance()
    {
        Sounds.Mixer = _sounds.Mixer;
        SoundClip coin = new("Coin", _sounds.Record(96000, _ => 0.2f)) { Mix = 0.5f };
        _source.PlayOnce(coin);
        _source.PlayOnce(coin, 0.5f);
        Assert.Equal(0.15f, Level(), 0.001f);
        _source.Volume = 0.5f;
        Assert.Equal(0.075f, Level(), 0.001f);
        _source.Reach = 20;
        new SceneObject("ear").Add<SoundListener>().Transform.Position = new(0, 0, 10);
        Assert.Equal(0.075f / 4, Level(), 0.001f);
        _source.Mute = true;
        Assert.Equal(0, Level(), 0.001f);

        float Level()
        {
            Frames(0.01);
            return _sounds.Hear(0.1)[^1];
        }
    }

    [Fact]
    public void Rendered_sounds_are_found_by_name_and_no_version_comes_twice_running()
    {
        SoundClip button = Assets.Find<SoundClip>("Button")!;
        Assert.Same(button, Assets.Find<SoundClip>("Button"));
        Assert.Null(Assets.Find<SoundClip>("Buton"));
        Assert.InRange(button.Length, 0.1f, 0.2f);
        SoundRecording[] played = [.. Enumerable.Range(0, 100).Select(_ => button.NextRecording())];
        Assert.Equal(3, played.Distinct().Count());
        Assert.DoesNotContain(played.Zip(played.Skip(1)), p => p.First == p.Second);

        SoundClip saw = Assets.Find<SoundClip>("SawingGen1")!;
        Assert.Equal((0.7f, 3.7f, 4.6f, 0.12f), (saw.LoopStart, saw.LoopEnd, saw.Length, saw.Mix));
        Assert.Equal("MusicBusy", Assets.Find<SoundClip>("MusicCalm")!.Busy!.Name);
        SoundRecording recording = saw.NextRecording();
        recording.Load().Wait();
        Assert.Contains(recording.Samples!, sample => sample > 5000);
        Assert.Empty(Log.Lines);
    }
}
