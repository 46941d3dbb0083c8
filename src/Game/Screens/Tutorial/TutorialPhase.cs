using Engine;
using GameFrameworkV1;

/// <summary>One thing that a step of the tutorial asks the player to do.</summary>
[DeclaredOnly]
public sealed class TutorialPhase : AssetContent
{
    /// <summary>Also when it goes away.</summary>
    public event Action<TutorialPhase>? OnShow { add { } remove { } }

    public bool IsShowing => false;

    public void Complete() { }
}
