namespace Varrow.Idle;

/// <summary>Part of a world that is made ready before the player joins a live event there.</summary>
public interface IEventWorldElement
{
    double ExecutionOrder { get; }
    void OnBeforeJoinEvent_Phase1();
    void OnBeforeJoinEvent_Phase2();
}

public interface IWorldHooker
{
    /// <summary>The player is about to take part in a new live event here.</summary>
    void OnBeforeJoinEvent();
}
