namespace Engine;

/// <summary>One particle as it is now, in the world.</summary>
public record struct Particle(Vector3 Position, float Size, float Angle, Color Color, int Sprite);

/// <summary>Sparks, chips, smoke. It keeps exact times whether anybody sees it or not.</summary>
public sealed class ParticleEffect : SceneComponent
{
    [Authored] private Color _startColor = Color.White;

    /// <summary>For particles that are born from now on.</summary>
    public Color StartColor { get => _startColor; set => _startColor = value; }

    /// <summary>The living particles, oldest first; valid until the next frame.</summary>
    [DeclaredOnly]
    public ReadOnlySpan<Particle> Particles => default;

    /// <summary>The particle born last; null if none lives.</summary>
    [DeclaredOnly]
    public Particle? Newest => null;

    /// <summary>Still gives birth to particles.</summary>
    [DeclaredOnly]
    public bool IsPlaying => false;

    /// <summary>Plays or still shows particles, or an effect below does.</summary>
    [DeclaredOnly]
    public bool IsAlive(bool withChildren = true) => false;

    [DeclaredOnly]
    public void Play(bool withChildren = true) { }

    /// <summary>No new particles; the living ones end their lives, unless cleared.</summary>
    [DeclaredOnly]
    public void Stop(bool withChildren = true, bool clear = false) { }

    [DeclaredOnly]
    public void Clear(bool withChildren = true) { }

    /// <summary>Shows the effect as it is some seconds after its start.</summary>
    [DeclaredOnly]
    public void Simulate(float seconds, bool withChildren = true) { }

    internal void Advance(float step) { }
}
