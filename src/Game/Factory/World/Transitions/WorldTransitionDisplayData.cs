using GameFrameworkV1;
using Varrow.Idle;

/// <summary>What the player reads while one world, or one factory level, takes the place of another.</summary>
public sealed class WorldTransitionDisplayData
{
    private readonly World _targetWorld;
    private readonly int _originalPrestigeIndex;
    private readonly string _baseString;
    private readonly BasicString _finalDesc;
    private bool _isTransitionFinished;

    private WorldTransitionDisplayData(World targetWorld, bool isPrestige, int originalPrestigeIndex, string text)
    {
        (_targetWorld, IsPrestige, _originalPrestigeIndex, _baseString) = (targetWorld, isPrestige, originalPrestigeIndex, text);
        _finalDesc = new(text);
    }

    public World TargetWorld => _targetWorld;

    public bool IsPrestige { get; }

    public IString Desc => _finalDesc;

    public static WorldTransitionDisplayData CreateTransitionData(World targetWorld) => new(targetWorld, false, 0, targetWorld.IsMainWorld
        ? T._("Event/Returning Head Factory")
        : string.Format(T._("Event/Traveling to X"), targetWorld.GameEvent?.DisplayName ?? "_UnknownEvent_"));

    /// <param name="currentPrestigeIndex">The level that the world leaves.</param>
    public static WorldTransitionDisplayData CreatePrestigeData(World targetWorld, int currentPrestigeIndex) => new(
        targetWorld, true, currentPrestigeIndex,
        string.Format(T._("Factory/Moving to the X"), targetWorld.NextPrestigeInfo?.PrestigeVisualConfig?.Title ?? "_UnknownWorld_"));

    /// <summary>They tell that something goes on.</summary>
    public void UpdateDotsString(string dotsString) => _finalDesc.SetValue(_baseString + dotsString);

    /// <summary>Also when nobody has said so, but the player is there.</summary>
    public bool IsTransitionFinished() => _isTransitionFinished
        || GameplayVariables.Instance.GetActiveWorld() == _targetWorld
            && (!IsPrestige || _targetWorld.PrestigeIndex != _originalPrestigeIndex);

    public void MarkTransitionFinished() => _isTransitionFinished = true;
}
