using Engine;

namespace UI.Misc;

/// <summary>Tells of a press beside the target and all that is on it, also where that stands out.</summary>
public sealed class ClickOutSideUIMono : SceneComponent
{
    /// <summary>Left out, it is the component's own object.</summary>
    public UiRect? target;

    public DesignerEvent? onClickOutside;

    protected override void OnUpdate()
    {
        if (!Input.FingerWentDown()) return;
        UiRect rect = target.OrNull() ?? UiRect!;
        if (!IsOver(rect) && !rect.Object.GetAllInChildren<UiGraphic>().Exists(static part => IsOver(part.UiRect!))) onClickOutside?.Invoke();
    }

    private static bool IsOver(UiRect rect) => rect.Rect.Contains(rect.PointFromScreen(Input.Pointer));
}
