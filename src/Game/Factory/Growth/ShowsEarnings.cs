using Engine;

namespace Varrow.Idle;

/// <summary>Where money is made: every few seconds, what the factory has earned meanwhile rises from here.</summary>
public sealed class ShowsEarnings : SceneComponent
{
    /// <summary>From one time to the next.</summary>
    public float seconds = 5;

    /// <summary>How far into that time it begins, so that several take turns.</summary>
    public float startAt;

    /// <summary>What part of all earnings is made here.</summary>
    public float share = 1;

    private float _since;

    protected override void OnEnabled() => _since = startAt;

    protected override void OnUpdate()
    {
        _since += FrameTime.Step;
        if (_since < seconds) return;
        _since -= seconds;
        if (GameplayVariables.Instance.GetActiveWorld()?.Parameters is not { } parameters) return;
        double earned = Math.Round(parameters.ProcessEarning.Value * seconds * share);
        if (earned > 0) FXController.Current?.SpawnCashFXIfVisible(Transform.Position, earned, null);
    }
}
