using Engine;
using GameFrameworkV1;

/// <summary>Leads new players through the game.</summary>
[DeclaredOnly]
public sealed class TutorialManager : AssetContent
{
    /// <summary>Null before the game is up.</summary>
    public static TutorialManager? Instance => null;

    public IReadOnlyList<TutorialStep> Steps => [];

    public bool IsShowing => false;
}
