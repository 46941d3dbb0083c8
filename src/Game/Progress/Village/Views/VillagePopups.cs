using Varrow;

/// <summary>All islands. It closes when the player goes to another one.</summary>
public sealed class VillagesPopup : Popup
{
    private VillageManager? _manager;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        _manager = this.World?.VillageManager;
        _manager?.OnCurrentIslandIndexChanged += OnVisited;
    }

    protected override void OnBeginDismiss(bool animated, float duration)
    {
        base.OnBeginDismiss(animated, duration);
        _manager?.OnCurrentIslandIndexChanged -= OnVisited;
    }

    private void OnVisited() => Dismiss(true);
}

/// <summary>All houses of the village.</summary>
public sealed class VillageBuildingsPopup : Popup;
