using Engine;

namespace OstrelExtra;

/// <summary>Gives a parameter of the animator beside it another number whenever a state begins.</summary>
public sealed class AnimationStateRandomizer : SceneComponent
{
    /// <summary>The states that do so; all, if none is named.</summary>
    public List<string> states = [];
    public string paramName = "rnd";
    public RangeInteger valueRange;

    private StateAnimator? _animator;

    protected override void OnEnabled()
    {
        _animator = Get<StateAnimator>();
        _animator?.StateEntered += Roll;
    }

    protected override void OnDisabled() => _animator?.StateEntered -= Roll;

    private void Roll(PlayingState entered)
    {
        if (states.Count == 0 || states.Contains(entered.State.FullName)) _animator!.SetParameter(paramName, valueRange.Rnd);
    }
}
