using Brackwen.WorldCamFeature;
using Engine;

namespace Game.Tests.Library;

public class SoundLimitTests
{
    [Theory]
    [InlineData(0.05, 0.04, false, 0.06, true)]
    [InlineData(0.3, 0.09, false, 0.11, true)]
    [InlineData(1.5, 0.4, false, 0.51, true)]
    [InlineData(2.5, 0, true, 0, true)]
    [InlineData(0.3, 5.9, false, 6.1, true, 6)]
    public void The_same_short_sound_begins_again_only_after_a_while(double length, double early, bool mayEarly, double late, bool mayLate, float rest = 0)
    {
        Assert.Equal((mayEarly, mayLate), (SecondMayPlayAfter(early), SecondMayPlayAfter(late)));

        bool SecondMayPlayAfter(double seconds)
        {
            using GameRun run = new();
            SoundClip clip = Clip(length);
            Assert.True(PlaySoundLimiter.Instance.CheckPlayable(Source(clip), rest));
            run.Frame(seconds);
            return PlaySoundLimiter.Instance.CheckPlayable(Source(clip), rest);
        }
    }

    [Fact]
    public void A_nearer_source_silences_the_other()
    {
        using GameRun run = new();
        GameplayVariables.Instance.SetActiveWorldCam(new SceneObject("camera") { Active = false }.Add<WorldCam>());
        SoundClip clip = Clip(0.3);
        SoundSource far = Source(clip, 9), near = Source(clip, 2);
        PlaySoundLimiter limiter = PlaySoundLimiter.Instance;
        Assert.True(limiter.CheckPlayable(far));
        far.Play();
        Assert.Equal((true, false), (limiter.CheckPlayable(near), far.IsPlaying));
        Assert.False(limiter.CheckPlayable(far));
        near.Object.DestroyNow();
        Assert.True(limiter.CheckPlayable(far));
    }

    private static SoundClip Clip(double length) =>
        new("saw", new SoundRecording("saw.wav", (int)(length * SoundRecording.Rate), 0, 0));

    private static SoundSource Source(SoundClip clip, float distance = 0)
    {
        SoundSource source = new SceneObject("machine").Add<SoundSource>();
        source.Clip = clip;
        source.Transform.Position = new(distance, 0, 0);
        return source;
    }
}
