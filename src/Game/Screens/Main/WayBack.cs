using Brackwen.WorldCamFeature;
using Engine;
using Varrow;

/// <summary>Leads back to where the player was before the camera showed them something else.</summary>
public sealed class WayBack : ADataProvider
{
    /// <summary>There is a way to go.</summary>
    public bool IsAway { get; private set; }

    private static WorldCam? Camera => GameplayVariables.Instance.ActiveFactoryZoneWorldCam.OrNull();

    public void Go() => Camera?.EndVisit();

    protected override void OnUpdate()
    {
        bool isAway = Camera is { IsVisiting: true };
        if (IsAway == isAway) return;
        IsAway = isAway;
        TriggerChangedAll();
    }
}
