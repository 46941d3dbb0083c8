using GameFrameworkV1;
using Varrow.Idle;

/// <summary>What the player reads while one world takes the place of another.</summary>
public sealed class WorldTransitionDisplayData
{
    private readonly string _baseString;
    private readonly BasicString _finalDesc;
    private bool _isTransitionFinished;

    private WorldTransitionDisplayData(World targetWorld, string text)
    {
        (TargetWorld, _baseString) = (targetWorld, text);
        _finalDesc = new(text);
    }

    public World TargetWorld { get; }

    public IString Desc => _finalDesc;

    public static WorldTransitionDisplayData CreateTransitionData(World targetWorld) => new(targetWorld, targetWorld.IsMainWorld
        ? T._("Event/Returning Head Factory")
        : string.Format(T._("Event/Traveling to X"), targetWorld.GameEvent?.DisplayName ?? "_UnknownEvent_"));

    /// <summary>Sets the dots, which tell that something goes on.</summary>
    public void UpdateDotsString(string dotsString) => _finalDesc.SetValue(_baseString + dotsString);

    /// <summary>Whether the transition was marked as finished, or the player has arrived.</summary>
    public bool IsTransitionFinished() => _isTransitionFinished || World.Shown == TargetWorld;

    public void MarkTransitionFinished() => _isTransitionFinished = true;
}
