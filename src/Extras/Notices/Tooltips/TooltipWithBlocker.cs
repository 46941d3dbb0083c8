/*
 * Shows a panel on a canvas of its own and lays a screen-filling button under it, whose click
 * hides both. The blocker also serves as the open state: Escape and disabling act only while it
 * exists.
 */
using Engine;
using KZRA.Core;
using Varrow;

/// <summary>Opens a panel above everything else on its canvas. A press beside it closes it.</summary>
public sealed class TooltipWithBlocker : SceneComponent, IClick, IEscapeResponder
{
    private const int PanelAbove = 2;

    [Needed] public SceneObject panel = null!;

    /// <summary>Lies between the panel and the rest.</summary>
    public Color blockerColor = Color.Clear;

    private SceneObject? _blocker;

    public void Show()
    {
        if (UiRect?.RootCanvas is not { } root) return;
        int order = root.Order ?? 0;
        // With a root order of 0, or none, the blocker gets 1 and the panel 2, so the blocker
        // covers the rest but not the panel.
        panel.GetOrAdd<UiCanvas>().Order = order + PanelAbove;
        panel.Active = true;
        // Showing an open panel again must not stack a second blocker.
        if (_blocker.Exists()) return;
        _blocker = SceneObject.NewRect("Blocker", root.Object);
        _blocker.UiRect!.SetStretchToParent();
        _blocker.Add<UiCanvas>().Order = order + PanelAbove - 1;
        _blocker.Add<UiImage>().Color = blockerColor;
        _blocker.Add<UiButton>().Click.Add(Hide);
    }

    public void Hide()
    {
        panel.Active = false;
        _blocker?.Destroy();
        _blocker = null;
    }

    public bool HandleEscape()
    {
        if (!_blocker.Exists()) return false;
        Hide();
        return true;
    }

    void IClick.OnClick(PointerEvent e) => Show();

    protected override void OnDisabled()
    {
        if (_blocker.Exists()) Hide();
    }
}
