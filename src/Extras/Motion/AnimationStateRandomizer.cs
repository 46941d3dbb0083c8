using Engine;

namespace OstrelExtra;

/// <summary>Gives a parameter of the animator beside it another number whenever a state begins.</summary>
public sealed class AnimationStateRandomizer : SceneComponent
{
    /// <summary>The states that do so; all, if none is named.</summary>
    public List<string> states = [];
    public string paramName = "rnd";
    public RangeInteger valueRange;

    protected override void OnEnabled()
    {
        if (Get<StateAnimator>() is not { } animator) return;
        animator.StateEntered += Roll;
        this.EndWith(() => animator.StateEntered -= Roll);

        void Roll(PlayingState entered)
        {
            if (states.Count == 0 || states.Contains(entered.State.FullName)) animator.SetParameter(paramName, valueRange.Rnd);
        }
    }
}
