namespace Engine;

/// <summary>A state that plays on a layer. Time counts clip lengths and grows on when the clip repeats.</summary>
public readonly record struct PlayingState(State State, NameHash Name, int Layer, float Time);

/// <summary>
/// Plays the states of a set on an object and its joints, one state on each layer. Clips call what they name on the
/// object's components, also off screen.
/// </summary>
public sealed class StateAnimator : SceneComponent
{
    [Authored] private StateSet? _states;
    [Authored] private float _speed = 1;

    /// <summary>Another set begins with its first states.</summary>
    public StateSet? States { get => _states; set => _states = value; }

    public float Speed { get => _speed; set => _speed = value; }

    /// <summary>When a state begins, and when it is over: after the fade, if there was one.</summary>
    public event Action<PlayingState>? StateEntered, StateLeft;

    /// <summary>Changes to a state at once. If it plays already, nothing happens unless a start time is given, in clip lengths.</summary>
    [DeclaredOnly]
    public void Play(NameHash state, int layer = 0, float? startAt = null) => _ = (StateEntered, StateLeft);

    /// <summary>Changes to a state by blending over some seconds.</summary>
    [DeclaredOnly]
    public void CrossFade(NameHash state, float seconds, int layer = 0, float? startAt = null) { }

    /// <summary>Changes to a state by blending over a part of the running clip's length.</summary>
    [DeclaredOnly]
    public void CrossFadeByLength(NameHash state, float part, int layer = 0, float? startAt = null) { }

    [DeclaredOnly]
    public bool HasState(NameHash state, int layer = 0) => false;

    [DeclaredOnly]
    public int LayerCount => 0;

    /// <summary>During a fade, the state that is on its way out.</summary>
    [DeclaredOnly]
    public PlayingState? Current(int layer = 0) => null;

    /// <summary>The state that is being faded in.</summary>
    [DeclaredOnly]
    public PlayingState? Next(int layer = 0) => null;

    /// <summary>How much a layer covers those before it, 0 to 1.</summary>
    [DeclaredOnly]
    public float GetLayerWeight(int layer) => 0;

    [DeclaredOnly]
    public void SetLayerWeight(int layer, float weight) { }

    /// <summary>Null for a parameter that was never set.</summary>
    [DeclaredOnly]
    public float? GetParameter(NameHash name) => null;

    [DeclaredOnly]
    public void SetParameter(NameHash name, float value) { }
}
