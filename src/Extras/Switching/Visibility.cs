using Engine;

namespace Varrow;

/// <summary>Shows its object only while conditions are met. Hidden, it stays active and takes no room.</summary>
public sealed class Visibility : SceneComponent
{
    public CompoundConditions conditions = new();
    public bool applyCanvasGroup = true, applyLayoutElement = true, applyOnEnable = true;

    /// <summary>Tells whether it is shown.</summary>
    public DesignerEvent<bool>? onApplied;

    public void Apply(bool visible)
    {
        if (applyCanvasGroup && TryGet(out UiGroup? group))
        {
            group.Opacity = visible ? 1 : 0;
            group.Interactable = group.BlocksHits = visible;
        }
        if (applyLayoutElement && TryGet(out UiLayoutItem? item)) item.Ignore = !visible;
        onApplied?.Invoke(visible);
    }

    protected override void OnEnabled()
    {
        conditions.Setup();
        this.EndWith(conditions.TearDown);
        this.Listen(conditions.Changed, () => Apply(conditions.Meets));
        if (applyOnEnable) Apply(conditions.MeetsOrEmpty);
    }
}
