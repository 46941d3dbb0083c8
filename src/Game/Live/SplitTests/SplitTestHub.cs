using Engine;

namespace Brackwen.SplitTestV2Feature;

/// <summary>Puts the player into the groups that see different versions of the game.</summary>
[DeclaredOnly]
public sealed class SplitTestHub
{
    private SplitTestHub() { }

    public static SplitTestHub Instance { get; } = new();

    public void Initialize(Action? onComplete) { }
}
