using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The particles of one effect. Each one's path follows from its birth alone, so they are the same however long the frames
/// are, and cost nothing while nobody looks.
/// </summary>
internal sealed class Swarm(ParticleEffect effect)
{
    // Sums of frames miss a round number by a hair.
    private const double Tolerance = 1e-6;

    private readonly List<Birth> _living = [];
    private readonly List<Particle> _shown = [];
    private double _now, _start;
    private uint _chance;
    private bool _isShown;

    private readonly record struct Birth(
        double Time, float Life, Vector3 From, Vector3 Speed, float Size, float Angle, float Spin, Color Color, int Sprite);

    public bool IsGrowing { get; private set; }

    public bool IsAlive => IsGrowing || _living.Count > 0;

    public int BirthCount { get; private set; }

    public void Start()
    {
        IsGrowing = true;
        _start = _now;
        _chance = (uint)effect.InstanceId * 0x9E3779B9 | 1;
        for (int i = 0; i < effect.Burst; i++) Add(_now);
    }

    public void Stop() => IsGrowing = false;

    public void Clear()
    {
        _living.Clear();
        _isShown = false;
    }

    public void MoveOn(double seconds)
    {
        if (!IsAlive) return;
        double before = _now - _start, after = before + seconds;
        _now += seconds;
        _isShown = false;
        if (IsGrowing)
        {
            double end = effect.Loop ? after : Math.Min(after, effect.Duration);
            // After a long frame, only those are born that can still live.
            before = Math.Max(before, after - effect.Life.Y);
            for (double birth = FirstSince(before); birth < FirstSince(end); birth++) Add(_start + birth / effect.Rate);
            IsGrowing = effect.Loop || after < effect.Duration - Tolerance;
        }
        int left = 0;
        for (int i = 0; i < _living.Count; i++)
            if (_living[i].Time + _living[i].Life > _now + Tolerance) _living[left++] = _living[i];
        _living.RemoveRange(left, _living.Count - left);
    }

    /// <summary>The number of the first birth at or after a time since the start.</summary>
    private double FirstSince(double time) => Math.Ceiling(time * effect.Rate - Tolerance);

    public ReadOnlySpan<Particle> Show()
    {
        if (_isShown) return CollectionsMarshal.AsSpan(_shown);
        _isShown = true;
        _shown.Clear();
        foreach (Birth birth in _living)
        {
            float age = (float)(_now - birth.Time), part = age / birth.Life;
            Vector3 place = birth.From + birth.Speed * age;
            if (effect.Follow) place = effect.Transform.PointToWorld(place);
            _shown.Add(new(
                place + Vector3.Down * (effect.Gravity * age * age / 2),
                birth.Size * (effect.Sizes?.At(part) ?? 1),
                birth.Angle + birth.Spin * age,
                birth.Color * (effect.Colors?.At(part) ?? Color.White),
                birth.Sprite));
        }
        return CollectionsMarshal.AsSpan(_shown);
    }

    private void Add(double time)
    {
        BirthCount++;
        Quaternion lean = Quaternion.AngleAxis(effect.Spread * MathF.Sqrt(Chance()), Vector3.Right);
        Vector3 speed = Quaternion.AngleAxis(360 * Chance(), Vector3.Up) * (lean * Vector3.Up) * Between(effect.Speed);
        Vector3 from = new Vector3(Chance() - 0.5f, Chance() - 0.5f, Chance() - 0.5f).Normalized * (effect.Radius * Chance());
        if (!effect.Follow) (from, speed) = (effect.Transform.PointToWorld(from), effect.Transform.DirectionToWorld(speed));
        _living.Add(new(time, Between(effect.Life), from, speed, Between(effect.Size), Between(effect.Angle), Between(effect.Spin),
            effect.OtherStartColor is { } other ? Color.Lerp(effect.StartColor, other, Chance()) : effect.StartColor, (int)(Chance() * effect.Sprites.Count)));
    }

    private float Between(Vector2 ends) => ends.X + (ends.Y - ends.X) * Chance();

    /// <summary>0 to below 1. Effects have chances of their own, so that what is merely seen changes nothing in the game.</summary>
    private float Chance()
    {
        // Xorshift.
        _chance ^= _chance << 13;
        _chance ^= _chance >> 17;
        _chance ^= _chance << 5;
        return (_chance >> 8) / (float)0x1000000;
    }
}
