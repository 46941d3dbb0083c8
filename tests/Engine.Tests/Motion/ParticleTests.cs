/*
 * Checks how many particles are alive at chosen moments, and that the numbers depend on the
 * elapsed time and not on the length of the frames. NewEffect gives known figures to count with: a
 * burst of 3, then one particle each tenth of a second from 0 on, each living for half a second.
 */
namespace Engine.Tests;

public class ParticleTests
{
    private static ParticleEffect NewEffect(string name, SceneObject? parent = null)
    {
        ParticleEffect effect = new SceneObject(name, parent).Add<ParticleEffect>();
        effect.Duration = 1;
        effect.Rate = 10;
        effect.Burst = 3;
        effect.Life = new(0.5f, 0.5f);
        return effect;
    }

    [Theory]
    [InlineData(0.05)]
    [InlineData(0.65)]
    public void An_effect_lives_for_exact_times_however_long_the_frames(double frame)
    {
        using GameRun run = new();
        ParticleEffect parent = NewEffect("parent"), child = NewEffect("child", parent.Object);
        child.Duration = 0.3f;
        child.Life = new(1.8f, 1.8f);
        Assert.False(parent.IsAlive());
        parent.Play();
        Assert.Equal(3, parent.Particles.Length);
        // Those born from 0.2 to 0.6 are left. The newest is 0.05 seconds old and has gone as far.
        Run(0.65);
        // The burst of the start is gone by now.
        Assert.Equal(5, parent.Particles.Length);
        Assert.Equal(0.05f, parent.Newest!.Value.Position.Length, 0.001f);
        Run(0.65);
        // At 1.3, after the end at 1, only the one born at 0.9 remains.
        Assert.Equal((false, 1), (parent.IsPlaying, parent.Particles.Length));
        Run(0.65);
        // The child's last particle, born at 0.2, lives until 2.0.
        Assert.Equal((false, true), (parent.IsAlive(withChildren: false), parent.IsAlive()));
        Run(0.65);
        Assert.False(parent.IsAlive());

        void Run(double seconds) => run.Play(seconds, frame);
    }

    [Fact]
    public void A_paused_effect_stands_still_until_it_is_played()
    {
        using GameRun run = new();
        ParticleEffect effect = NewEffect("e");
        effect.StartColor = Color.Red;
        effect.Play();
        run.Frame(0.45);
        effect.Pause();
        run.Frame(1);
        // The burst of 3 and those born at 0, 0.1, 0.2, 0.3 and 0.4.
        Assert.Equal((8, Color.Red), (effect.Particles.Length, effect.Newest!.Value.Color));
        effect.Play();
        run.Frame(0.1);
        Assert.Equal(5, effect.Particles.Length);
        effect.Stop(clear: true);
        Assert.Null(effect.Newest);
    }
}
