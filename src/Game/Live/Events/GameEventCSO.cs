using GameFrameworkV1;
using OstrelExtra.Composition;

/// <summary>A live event with all that belongs to it, for views and popups.</summary>
public sealed class GameEventCSO : AssetContent
{
    public WorldGameEvent? gameEvent;
    public ConditionGroupCSO? prejoinHidden;
    public GameEventHistoryCSO? history;

    public WorldGameEvent? Event => gameEvent;

    /// <summary>While it is met, nobody sees the event who has not joined.</summary>
    public ConditionGroupCSO? PrejoinHidden => prejoinHidden;

    public GameEventHistoryCSO? History => history;
}
