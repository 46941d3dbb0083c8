namespace Varrow.Idle;

public interface IWorldHooker
{
    /// <summary>The player is about to take part in a new live event here.</summary>
    void OnBeforeJoinEvent();
}
