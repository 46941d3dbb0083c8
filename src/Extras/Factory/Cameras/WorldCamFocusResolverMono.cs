using Engine;

namespace Brackwen.WorldCamFeature;

/// <summary>Says what a camera is to show, while it is switched on.</summary>
public abstract class WorldCamFocusResolverMono : SceneComponent, IWorldCamFocusResolver
{
    public bool TryResolveFocus(object focusObject, List<Vector3> worldPoints) => DoTryResolveFocus(focusObject, worldPoints);

    protected abstract bool DoTryResolveFocus(object focusObject, List<Vector3> worldPoints);

    protected override void OnEnabled() => WorldCamFocusResolvingStatics.RegisterResolver(this);

    protected override void OnDisabled() => WorldCamFocusResolvingStatics.UnregisterResolver(this);
}

/// <summary>Shows a box for the sheet of one thing.</summary>
public sealed class WorldCamFocusResolverMono_Sheet : WorldCamFocusResolverMono
{
    public BoundsMono? focusTarget;

    private object? _sheetIdentifier;

    /// <summary>Sets the sheet whose place the camera looks for here.</summary>
    public void SetSheetIdentifier(object? sheetIdentifier) => _sheetIdentifier = sheetIdentifier;

    protected override bool DoTryResolveFocus(object focusObject, List<Vector3> worldPoints)
    {
        if (focusObject != _sheetIdentifier || !focusTarget.Exists()) return false;
        worldPoints.AddRange(focusTarget.WorldViewPoints);
        return true;
    }
}
