using Engine;
using KZRA.Core.CallbackLists;

/// <summary>A person in the world: plays states by name and holds tools.</summary>
public sealed class WorkerAvatar : SceneComponent
{
    /// <summary>The speed at which the steps of the animation fit the ground.</summary>
    public float animWalkSpeed = 5;

    private static readonly NameHash WalkSpeed = "walkSpeedMult";

    private StateAnimator? _animator;
    private List<WorkerTool>? _tools;

    public StateAnimator? Animator => _animator.OrNull() ?? (_animator = Object.GetInChildren<StateAnimator>(includeInactive: true));

    public IReadOnlyList<WorkerTool> Tools => _tools ??= Object.GetAllInChildren<WorkerTool>(includeInactive: true);

    /// <summary>The state that was asked for last.</summary>
    public string LastAnimStateCalled { get; set; } = "";

    /// <summary>The state that was asked for last, once it plays alone.</summary>
    public string AnimState =>
        Animator is { } animator && animator.Next() == null && animator.Current()?.Name == (NameHash)LastAnimStateCalled
            ? LastAnimStateCalled
            : "_unknown_";

    public void AnimateToState(string stateName) => AnimateToState(stateName, 0.25f, 0);

    /// <param name="duration">In seconds.</param>
    public void AnimateToState(string stateName, float duration, int layer)
    {
        if (Animator is not { } animator || animator.Next(layer)?.Name is { } next && next.Equals(stateName)) return;
        LastAnimStateCalled = stateName;
        animator.CrossFade(stateName, duration, layer);
    }

    public void SetAnimationWalkSpeed(float speed) => Animator?.SetParameter(WalkSpeed, speed / animWalkSpeed);

    public void ToggleAllTools(bool on)
    {
        foreach (WorkerTool tool in Tools)
            if (tool.Exists()) tool.Object.Active = on;
    }

    public void ToggleTools(WorkerTool.ToolType type, bool on)
    {
        foreach (WorkerTool tool in Tools)
            if (tool.Exists() && tool.type == type) tool.Object.Active = on;
    }

    /// <summary>Shows the tools of a type. All others are put away.</summary>
    public void ShowTools(WorkerTool.ToolType type, WorkerTool.Hand onHands)
    {
        foreach (WorkerTool tool in Tools)
            if (tool.Exists()) tool.Object.Active = tool.type == type && (tool.hand & onHands) != 0;
    }

    protected override void OnCreated() => ToggleAllTools(false);
}

/// <summary>Something that a figure can hold. It stands where the hand is.</summary>
public sealed class WorkerTool : SceneComponent
{
    public ToolType type;
    public Hand hand;

    public enum ToolType
    {
        None = 0,
        Axe = 10,
        Saw = 20,
        Chilse = 30,
        Hammer = 40,
        BuildHammer = 100,
        PaintRoller = 101,
        PaintBrush = 102,
        PaintCan = 103,
    }

    [Flags]
    public enum Hand
    {
        None = 0,
        Left = 1,
        Right = 2,
        DualHand = 4,
    }
}

/// <summary>Stands beside an animator whose clips call <c>OnString</c>, and tells others.</summary>
public sealed class AnimationClipEventTeller : SceneComponent
{
    public CallbackList<string> StringTold { get; set; } = new();

    public void OnString(string text) => StringTold.Invoke(text);
}
