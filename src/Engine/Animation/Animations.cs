namespace Engine;

/// <summary>Advances animators, timelines and particles, and raises what their clips hold.</summary>
internal static class Animations
{
    public static readonly Crowd<StateAnimator> Animators = new();
    public static readonly Crowd<TimelinePlayer> Timelines = new();
    public static readonly Crowd<ParticleEffect> Particles = new();

    static Animations() => RunReset.Register(() =>
    {
        Animators.Clear();
        Timelines.Clear();
        Particles.Clear();
    });

    public static void Run()
    {
        Animators.Run(static a => a.Advance(FrameTime.Step));
        Timelines.Run(static t => t.Advance(FrameTime.Step));
        Particles.Run(static p => p.Advance(FrameTime.Step));
    }
}
