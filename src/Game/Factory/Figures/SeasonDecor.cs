using Engine;

/// <summary>Shows what belongs to the time of the year, as the player's calendar has it.</summary>
public sealed class SeasonDecor : SceneComponent
{
    public SceneObject? spring, summer, autumn, winter;

    protected override void OnEnabled()
    {
        SceneObject? now = WallClock.Now.Month switch
        {
            >= 3 and <= 5 => spring,
            >= 6 and <= 8 => summer,
            >= 9 and <= 11 => autumn,
            _ => winter,
        };
        foreach (SceneObject? season in (ReadOnlySpan<SceneObject?>)[spring, summer, autumn, winter])
            if (season.Exists()) season.Active = season == now;
    }
}
