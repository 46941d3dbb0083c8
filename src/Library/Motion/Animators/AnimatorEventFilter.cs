using Engine;

namespace Quenlatch.Components;

/// <summary>Tells when an animator enters and leaves one state.</summary>
public sealed class AnimatorEventFilter : SceneComponent
{
    /// <summary>If none, the one beside it.</summary>
    public StateAnimator? animator;
    public string stateName = "";
    public DesignerEvent onStateEnter = new(), onStateExit = new();

    protected override void OnEnabled()
    {
        if ((animator = animator.OrNull() ?? Get<StateAnimator>()) == null) return;
        animator.StateEntered += Enter;
        animator.StateLeft += Leave;
        this.EndWith(() =>
        {
            animator.StateEntered -= Enter;
            animator.StateLeft -= Leave;
        });
    }

    private void Enter(PlayingState state)
    {
        if (state.Name.Equals(stateName)) onStateEnter.Invoke();
    }

    private void Leave(PlayingState state)
    {
        if (state.Name.Equals(stateName)) onStateExit.Invoke();
    }
}
