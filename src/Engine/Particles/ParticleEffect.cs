namespace Engine;

/// <summary>Sparks, chips, smoke: particles that fly up from the object, in its own sense of up.</summary>
public sealed class ParticleEffect : SceneComponent
{
    /// <summary>How long particles are born, in seconds.</summary>
    public float Duration = 1;
    /// <summary>Births go on until the effect is stopped.</summary>
    public bool Loop;
    public bool PlayOnEnable;
    /// <summary>Births a second.</summary>
    public float Rate;
    /// <summary>Births at the very start.</summary>
    public int Burst;

    // Where there are two numbers, each particle gets its own between them.

    /// <summary>The length of a life, in seconds.</summary>
    public Vector2 Life = Vector2.One;
    public Vector2 Speed = Vector2.One;
    public Vector2 Size = Vector2.One;
    /// <summary>The angle at birth, in degrees.</summary>
    public Vector2 Angle;
    /// <summary>Degrees a second.</summary>
    public Vector2 Spin;

    /// <summary>How far a particle's way can lean from straight up, in degrees.</summary>
    public float Spread = 25;
    /// <summary>How far from the object's place particles can be born.</summary>
    public float Radius;
    /// <summary>How fast they are drawn to the ground.</summary>
    public float Gravity;
    /// <summary>The particles move along with the object.</summary>
    public bool Follow;

    /// <summary>For particles that are born from now on.</summary>
    public Color StartColor = Color.White;
    /// <summary>If there is one, each particle gets a colour between the two.</summary>
    public Color? OtherStartColor;
    /// <summary>Multiplies the start colour in the course of a life.</summary>
    public Gradient? Colors;
    /// <summary>Multiplies the size in the course of a life, from time 0 to 1.</summary>
    public Curve? Sizes;
    /// <summary>Each particle shows one of these pictures; without any, a soft dot.</summary>
    public List<Sprite> Sprites = [];

    private readonly Swarm _swarm;
    private bool _isHalted;

    public ParticleEffect() => _swarm = new(this);

    /// <summary>All effects that are switched on.</summary>
    public static IReadOnlyList<ParticleEffect> All => Animations.Particles.Members;

    /// <summary>Still gives birth to particles.</summary>
    public bool IsPlaying => _swarm.IsGrowing;

    /// <summary>The living particles, oldest first; valid until the next frame.</summary>
    public ReadOnlySpan<Particle> Particles => _swarm.Show();

    /// <summary>The particle born last; null if none lives.</summary>
    public Particle? Newest => Particles is [.., Particle last] ? last : null;

    /// <summary>How many particles there have been.</summary>
    public int BirthCount => _swarm.BirthCount;

    /// <summary>Plays or still shows particles, or an effect below does.</summary>
    public bool IsAlive(bool withChildren = true)
    {
        bool isAlive = false;
        var family = TakeFamily(withChildren);
        foreach (ParticleEffect effect in family) isAlive |= effect._swarm.IsAlive;
        Lend<List<ParticleEffect>>.Return(family);
        return isAlive;
    }

    public void Play(bool withChildren = true) => ForFamily(withChildren, static e =>
    {
        e._isHalted = false;
        if (!e.IsPlaying) e._swarm.Start();
    });

    /// <summary>Halts everything in the air until it is played again.</summary>
    public void Pause(bool withChildren = true) => ForFamily(withChildren, static e => e._isHalted = true);

    /// <summary>No new particles; the living ones end their lives, unless cleared.</summary>
    public void Stop(bool withChildren = true, bool clear = false)
    {
        ForFamily(withChildren, static e =>
        {
            e._isHalted = false;
            e._swarm.Stop();
        });
        if (clear) Clear(withChildren);
    }

    /// <summary>Takes the living particles away.</summary>
    public void Clear(bool withChildren = true) => ForFamily(withChildren, static e => e._swarm.Clear());

    protected internal override void OnEnabled()
    {
        Animations.Particles.Add(this);
        if (PlayOnEnable) Play(withChildren: false);
    }

    protected internal override void OnDisabled()
    {
        Animations.Particles.Remove(this);
        _swarm.Stop();
        _swarm.Clear();
    }

    internal void Advance(float step)
    {
        if (!_isHalted) _swarm.MoveOn(step);
    }

    private void ForFamily(bool withChildren, Action<ParticleEffect> act)
    {
        var family = TakeFamily(withChildren);
        foreach (ParticleEffect effect in family) act(effect);
        Lend<List<ParticleEffect>>.Return(family);
    }

    /// <summary>The effect and, if asked for, those below it, as far as they are on.</summary>
    private List<ParticleEffect> TakeFamily(bool withChildren)
    {
        var family = Lend<List<ParticleEffect>>.Take();
        if (withChildren) Object.GetAllInChildren(family);
        else family.Add(this);
        family.RemoveAll(static e => !e.IsOn);
        return family;
    }
}
