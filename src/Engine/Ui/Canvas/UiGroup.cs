namespace Engine;

/// <summary>Fades, locks or lets fingers through everything below it.</summary>
public sealed class UiGroup : SceneComponent
{
    [Authored] private float _opacity = 1;
    [Authored] private bool _interactable = true;
    [Authored] private bool _blocksHits = true;
    [Authored] private bool _ignoreParents;

    /// <summary>0 to 1, multiplied downward. Invisible things still block hits.</summary>
    public float Opacity { get => _opacity; set => _opacity = Math.Clamp(value, 0, 1); }

    /// <summary>Whether buttons and other controls react.</summary>
    public bool Interactable { get => _interactable; set => _interactable = value; }

    /// <summary>Whether fingers hit anything here, or what lies behind.</summary>
    public bool BlocksHits { get => _blocksHits; set => _blocksHits = value; }

    /// <summary>Groups above don't count from here on.</summary>
    public bool IgnoreParents { get => _ignoreParents; set => _ignoreParents = value; }

    /// <summary>The opacity that all groups at and above a rectangle give it.</summary>
    public static float OpacityOf(UiRect rect)
    {
        float opacity = 1;
        for (UiGroup? group = Nearest(rect); group != null; group = group.Above) opacity *= group._opacity;
        return opacity;
    }

    /// <summary>Whether all groups at and above a rectangle let its controls react.</summary>
    public static bool IsInteractable(UiRect rect)
    {
        for (UiGroup? group = Nearest(rect); group != null; group = group.Above)
            if (!group._interactable) return false;
        return true;
    }

    /// <summary>Whether all groups at and above a rectangle let fingers hit it.</summary>
    public static bool CanBeHit(UiRect rect)
    {
        for (UiGroup? group = Nearest(rect); group != null; group = group.Above)
            if (!group._blocksHits) return false;
        return true;
    }

    private UiGroup? Above => _ignoreParents ? null : Nearest(UiRect!.ParentRect);

    private static UiGroup? Nearest(UiRect? at)
    {
        while (at is { OwnGroup: null }) at = at.ParentRect;
        return at?.OwnGroup;
    }

    protected internal override void OnEnabled()
    {
        if (UiRect != null) UiRect.OwnGroup = this;
    }

    protected internal override void OnDisabled()
    {
        if (UiRect != null) UiRect.OwnGroup = null;
    }
}
