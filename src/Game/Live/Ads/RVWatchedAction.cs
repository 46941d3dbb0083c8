using Varrow.Idle;

/// <summary>A rewarded video, to its end.</summary>
public sealed class RVWatchedAction : WorldAction
{
    public static RVWatchedAction GetReusable(World world) => Get<RVWatchedAction>(world);
}
