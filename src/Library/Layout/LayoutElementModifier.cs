using Engine;

namespace OstrelExtra;

/// <summary>Takes its object out of the row or column it stands in and hides it, or gives it a fixed size there.</summary>
public sealed class LayoutElementModifier : SceneComponent
{
    /// <summary>Makes an item where there is none.</summary>
    public bool autoAddLayoutElement = true;

    /// <summary>Makes something that hides the object where there is nothing.</summary>
    public bool autoCanvasGroupModifier = true;

    private UiLayoutItem? _layoutElement;
    private CanvasGroupModifier? _canvasGroupModifier;

    public UiLayoutItem? LayoutElement => Own(ref _layoutElement, autoAddLayoutElement);

    public CanvasGroupModifier? CanvasGroupModifier => Own(ref _canvasGroupModifier, autoCanvasGroupModifier);

    /// <summary>Whether the object has its place. Whether the component itself works, <see cref="SceneComponent.IsOn"/> tells.</summary>
    public new bool IsOn { get => LayoutElement is not { Ignore: true }; set => Toggle(value); }

    /// <summary>A fixed height; null leaves it to the layout.</summary>
    public float? ManagedHeight
    {
        get => LayoutElement is { } item ? Fixed(item.MinHeight, item.PreferredHeight) : null;
        set
        {
            if (LayoutElement is { } item) item.PreferredHeight = item.MinHeight = value >= 0 ? value.Value : -1;
        }
    }

    /// <summary>A fixed width; null leaves it to the layout.</summary>
    public float? ManagedWidth
    {
        get => LayoutElement is { } item ? Fixed(item.MinWidth, item.PreferredWidth) : null;
        set
        {
            if (LayoutElement is { } item) item.PreferredWidth = item.MinWidth = value >= 0 ? value.Value : -1;
        }
    }

    public void Toggle(bool b)
    {
        LayoutElement?.Ignore = !b;
        CanvasGroupModifier?.Toggle(b);
    }

    public void SetOn() => Toggle(true);

    public void SetOff() => Toggle(false);

    private static float? Fixed(float min, float preferred) => min == preferred && min >= 0 ? min : null;

    private T? Own<T>(ref T? found, bool add) where T : SceneComponent, new() =>
        found.OrNull() ?? (found = add ? Object.GetOrAdd<T>() : Get<T>());
}
