namespace OstrelExtra.Composition;

/// <summary>Whether there is something for the player.</summary>
public class AvailableCSO : ConditionGroupCSO
{
    public bool IsAvailable => Meets;
}
