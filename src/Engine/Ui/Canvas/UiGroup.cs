namespace Engine;

/// <summary>Fades, locks or lets fingers through everything below it.</summary>
public sealed class UiGroup : SceneComponent
{
    /// <summary>0 to 1, multiplied downward. Invisible things still block hits.</summary>
    [field: Authored] public float Opacity { get; set => field = Math.Clamp(value, 0, 1); } = 1;

    /// <summary>Whether buttons and other controls react.</summary>
    [field: Authored] public bool Interactable { get; set; } = true;

    /// <summary>Whether fingers hit anything here, or what lies behind.</summary>
    [field: Authored] public bool BlocksHits { get; set; } = true;

    /// <summary>Groups above don't count from here on.</summary>
    [field: Authored] public bool IgnoreParents { get; set; }

    /// <summary>The opacity that all groups at and above a rectangle give it.</summary>
    public static float OpacityOf(UiRect rect)
    {
        float opacity = 1;
        for (UiGroup? group = Nearest(rect); group != null; group = group.Above) opacity *= group.Opacity;
        return opacity;
    }

    /// <summary>Whether all groups at and above a rectangle let its controls react.</summary>
    public static bool IsInteractable(UiRect rect)
    {
        for (UiGroup? group = Nearest(rect); group != null; group = group.Above)
            if (!group.Interactable) return false;
        return true;
    }

    /// <summary>Whether all groups at and above a rectangle let fingers hit it.</summary>
    public static bool CanBeHit(UiRect rect)
    {
        for (UiGroup? group = Nearest(rect); group != null; group = group.Above)
            if (!group.BlocksHits) return false;
        return true;
    }

    private UiGroup? Above => IgnoreParents ? null : Nearest(UiRect!.ParentRect);

    private static UiGroup? Nearest(UiRect? at)
    {
        while (at is { OwnGroup: null }) at = at.ParentRect;
        return at?.OwnGroup;
    }

    protected internal override void OnEnabled()
    {
        UiRect?.OwnGroup = this;
    }

    protected internal override void OnDisabled()
    {
        UiRect?.OwnGroup = null;
    }
}
