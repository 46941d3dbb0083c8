namespace Engine;

/// <summary>Tells the arrangement above how much room its rectangle gets, whatever else stands on it. −1 is unset.</summary>
public sealed class UiLayoutItem : LayoutPart, ILayoutSize
{
    [Authored] private bool _ignore;
    [Authored] private float _minWidth = -1;
    [Authored] private float _minHeight = -1;
    [Authored] private float _preferredWidth = -1;
    [Authored] private float _preferredHeight = -1;
    [Authored] private float _flexibleWidth = -1;
    [Authored] private float _flexibleHeight = -1;

    /// <summary>The arrangement neither places it nor leaves it room.</summary>
    public bool Ignore { get => _ignore; set => Set(ref _ignore, value); }

    public float MinWidth { get => _minWidth; set => Set(ref _minWidth, value); }
    public float MinHeight { get => _minHeight; set => Set(ref _minHeight, value); }
    public float PreferredWidth { get => _preferredWidth; set => Set(ref _preferredWidth, value); }
    public float PreferredHeight { get => _preferredHeight; set => Set(ref _preferredHeight, value); }

    /// <summary>Its part of the room that is left over, compared with its neighbours'.</summary>
    public float FlexibleWidth { get => _flexibleWidth; set => Set(ref _flexibleWidth, value); }

    /// <inheritdoc cref="FlexibleWidth"/>
    public float FlexibleHeight { get => _flexibleHeight; set => Set(ref _flexibleHeight, value); }

    public int LayoutPriority => 1;

    internal static bool Ignores(UiRect rect)
    {
        IReadOnlyList<SceneComponent> components = rect.Object.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is UiLayoutItem { Ignore: true, IsOn: true }) return true;
        return false;
    }
}
