namespace Engine;

/// <summary>A state that plays on a layer. Time counts clip lengths and grows on when the clip repeats.</summary>
public readonly record struct PlayingState(StateSet.State State, NameHash Name, int Layer, double Time);

/// <summary>
/// Plays the states of a set on an object and its joints, one state on each layer. Clips call what they name on the
/// object's components, also off screen.
/// </summary>
public sealed class StateAnimator : SceneComponent
{
    private readonly List<AnimatorLayer> _layers = [];
    private readonly Dictionary<int, float> _parameters = [];
    private Rig? _rig;

    /// <summary>Only some idle clips play at a time: fewer moving things come before fewer pictures.</summary>
    [field: RunState] public static bool IdlersTakeTurns { get; set; }

    /// <summary>Another set begins with its first states.</summary>
    [field: Authored] public StateSet? States
    {
        get;
        set
        {
            if (field == value) return;
            foreach (AnimatorLayer layer in _layers) layer.Clear();
            _layers.Clear();
            field = value;
            if (IsOn) Begin();
        }
    }

    [field: Authored] public float Speed { get; set; } = 1;

    /// <summary>How far into its clip the first state begins, in clip lengths: with different ones a crowd does not move in step.</summary>
    [field: Authored] public float StartAt { get; set; }

    /// <summary>Goes on where it stopped when its object was switched off, in place of beginning with the first states.</summary>
    [field: Authored] public bool KeepsStates { get; set; }

    /// <summary>Told in the frame's animation step.</summary>
    public event Action<PlayingState>? StateEntered;

    /// <summary>Told when nothing is left of a state: after the fade, if there was one.</summary>
    public event Action<PlayingState>? StateLeft;

    /// <summary>Changes to a state at once. If it plays already, nothing happens unless a start time is given, in clip lengths.</summary>
    public void Play(NameHash state, int layer = 0, double? startAt = null) => CrossFade(state, 0, layer, startAt);

    /// <summary>Changes to a state by blending over some seconds; else like <see cref="Play"/>.</summary>
    public void CrossFade(NameHash state, float seconds, int layer = 0, double? startAt = null)
    {
        if (States?.Find(state, layer) is { } found) Layers[layer].Start(found, seconds, startAt);
        else Log.Error($"{this} has no state \"{state}\" on layer {layer}.", this);
    }

    public bool HasState(NameHash state, int layer = 0) => States?.Find(state, layer) != null;

    public int LayerCount => Layers.Count;

    /// <summary>What plays; during a fade, the state that is on its way out.</summary>
    public PlayingState? Current(int layer = 0) => layer < Layers.Count ? Layers[layer].Current : null;

    /// <summary>The state that is being faded in.</summary>
    public PlayingState? Next(int layer = 0) => layer < Layers.Count ? Layers[layer].Next : null;

    /// <summary>How much a layer covers those before it, 0 to 1.</summary>
    public float GetLayerWeight(int layer) => Layers[layer].Weight;

    /// <inheritdoc cref="GetLayerWeight"/>
    public void SetLayerWeight(int layer, float weight) => Layers[layer].Weight = weight;

    /// <summary>Null for a parameter that was never set.</summary>
    public float? GetParameter(NameHash name) => _parameters.TryGetValue(name, out float value) ? value : null;

    public void SetParameter(NameHash name, float value) => _parameters[name] = value;

    private List<AnimatorLayer> Layers
    {
        get
        {
            for (int count = States?.LayerCount ?? 0; _layers.Count < count;) _layers.Add(new(this, _layers.Count));
            return _layers;
        }
    }

    protected internal override void OnEnabled()
    {
        Animations.Animators.Add(this);
        Begin();
    }

    protected internal override void OnDisabled()
    {
        Animations.Animators.Remove(this);
        // A component that is merely switched off goes on where it stopped.
        if (Object.ActiveInScene || KeepsStates) return;
        foreach (AnimatorLayer layer in _layers) layer.Clear();
    }

    protected internal override void OnChildrenChanged() => _rig?.Refresh();

    private void Begin()
    {
        _rig?.Refresh();
        for (int i = 0; i < Layers.Count; i++)
            if (Layers[i].Current == null && States!.First(i) is { } first) Layers[i].Start(first, 0, StartAt == 0 ? null : StartAt);
        Pose();
    }

    internal void Advance(float step)
    {
        bool rests = IdlersTakeTurns && _layers.TrueForAll(static layer => layer.IsIdleOutOfTurn);
        for (int i = 0; i < _layers.Count; i++) _layers[i].Advance(step);
        if (IsOn && !rests) Pose();
    }

    private void Pose()
    {
        _rig ??= new(Object);
        foreach (AnimatorLayer layer in _layers) layer.Mix(_rig);
        _rig.Pose();
    }

    internal void TellEntered(PlayingState state) => Callbacks.Raise(StateEntered, state, this);

    internal void TellLeft(PlayingState state) => Callbacks.Raise(StateLeft, state, this);
}
