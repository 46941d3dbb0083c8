using Varrow;

/// <summary>All islands. It closes when the player goes to another one.</summary>
public sealed class VillagesPopup : Popup
{
    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        Listen(this.World?.VillageManager?.OnCurrentIslandIndexChanged, () => Dismiss(true));
    }
}

/// <summary>All houses of the village.</summary>
public sealed class VillageBuildingsPopup : Popup;
