namespace Engine;

/// <summary>The states that play on one layer: mostly one, more while they fade into each other.</summary>
internal sealed class AnimatorLayer(StateAnimator animator, int index)
{
    /// <summary>Figures that take turns move in the repeats of their clip that begin in the first seconds of each round.</summary>
    private const double RoundSeconds = 13, TurnSeconds = 3.5;

    // The newest is the last; it fades in over those before it.
    private readonly List<Playing> _playing = [];
    private readonly List<Playing> _leaving = [];

    private sealed class Playing(StateSet.State state, float fadeLength, double? startAt)
    {
        public readonly StateSet.State State = state;
        public double Time = startAt ?? 0;
        public float Fade = fadeLength <= 0 ? 1 : 0;
        public bool IsAnnounced, IsOver;

        /// <summary>Parameters may have been set after the state was asked for, so they are read here at the earliest.</summary>
        public void Begin(StateAnimator animator)
        {
            IsAnnounced = true;
            if (startAt == null && State.OffsetBy.Length > 0) Time = animator.GetParameter(State.OffsetBy) ?? 0;
        }

        public void Advance(StateAnimator animator, float step)
        {
            if (Fade < 1) Fade = MathF.Min(1, Fade + step / fadeLength);
            if (State.TimeBy.Length > 0)
            {
                Time = animator.GetParameter(State.TimeBy) ?? 0;
                return;
            }
            float speed = State.Speed * animator.Speed;
            if (State.SpeedBy.Length > 0) speed *= animator.GetParameter(State.SpeedBy) ?? 1;
            Time += step * speed / (State.Clip?.Span ?? 1);
        }
    }

    public float Weight { get; set; } = 1;

    /// <summary>Nothing but an idle clip plays, and this repeat of it is not one in which the figure moves.</summary>
    public bool IsIdleOutOfTurn
    {
        get
        {
            if (_playing is not [{ Fade: >= 1, State.Clip: { Idle: true } clip } playing]) return false;
            double begunAt = Math.Floor(playing.Time) * clip.Span;
            return (begunAt + animator.InstanceId) % RoundSeconds >= TurnSeconds;
        }
    }

    public PlayingState? Current => _playing.Count > 0 ? Report(_playing[0]) : null;

    public PlayingState? Next => _playing.Count > 1 ? Report(_playing[^1]) : null;

    private PlayingState Report(Playing playing) => new(playing.State, playing.State.Hash, index, playing.Time);

    public void Start(StateSet.State state, float fadeLength, double? at)
    {
        if (at == null && _playing.Count > 0 && _playing[^1].State == state) return;
        if (_playing.Count == 0) fadeLength = 0;
        _playing.Add(new(state, fadeLength, at));
        DropCovered();
    }

    /// <summary>Ends all states and says so at once.</summary>
    public void Clear()
    {
        foreach (Playing playing in _playing) End(playing);
        _playing.Clear();
        Announce();
    }

    public void Advance(float step)
    {
        Announce();
        int count = _playing.Count;
        for (int i = 0; i < count && i < _playing.Count; i++)
        {
            Playing playing = _playing[i];
            double from = playing.Time;
            playing.Advance(animator, step);
            if (playing.State.Clip is not { } clip) continue;
            PassedEvents passed = new(clip, from, playing.Time);
            // Whoever hears an event can change the state or take the object away.
            while (!playing.IsOver && passed.MoveNext()) passed.Current.Raise(animator.Object);
        }
        DropCovered();
        Announce();
    }

    public void Mix(Rig rig)
    {
        // How much of each state is left below the ones that fade in over it.
        float left = 1;
        for (int i = 1; i < _playing.Count; i++) left *= 1 - _playing[i].Fade;
        for (int i = 0; i < _playing.Count; i++)
        {
            Playing playing = _playing[i];
            if (i > 0) left /= 1 - playing.Fade;
            if (playing.State.Clip is not { } clip) continue;
            float part = (float)(clip.Loop ? playing.Time - Math.Floor(playing.Time) : Math.Clamp(playing.Time, 0, 1));
            rig.Mix(clip, part * clip.Length, Weight * playing.Fade * left / (1 - Weight * (1 - left)));
        }
    }

    private void DropCovered()
    {
        int covering = _playing.FindLastIndex(static p => p.Fade >= 1);
        if (covering <= 0) return;
        for (int i = 0; i < covering; i++) End(_playing[i]);
        _playing.RemoveRange(0, covering);
    }

    private void End(Playing playing)
    {
        playing.IsOver = true;
        if (playing.IsAnnounced) _leaving.Add(playing);
    }

    private void Announce()
    {
        for (int i = 0; i < _leaving.Count; i++) animator.TellLeft(Report(_leaving[i]));
        _leaving.Clear();
        for (int i = 0; i < _playing.Count; i++)
        {
            Playing playing = _playing[i];
            if (playing.IsAnnounced) continue;
            playing.Begin(animator);
            animator.TellEntered(Report(playing));
        }
    }
}
