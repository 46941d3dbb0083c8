/*
 * Animators and timelines enlist here while enabled, and Run moves each crowd on by the same frame
 * step.
 */
namespace Engine;

/// <summary>Advances animators, timelines and particles, and raises what their clips hold.</summary>
internal static class Animations
{
    [RunState] public static readonly Crowd<StateAnimator> Animators = new();
    [RunState] public static readonly Crowd<TimelinePlayer> Timelines = new();
    [RunState] public static readonly Crowd<ParticleEffect> Particles = new();

    public static void Run()
    {
        Animators.Run(static a => a.Advance(FrameTime.Step));
        // Runs after the animators, so a timeline's pose wins where both move the same joint.
        Timelines.Run(static t => t.Advance(FrameTime.Step));
        Particles.Run(static p => p.Advance(FrameTime.Step));
    }
}
