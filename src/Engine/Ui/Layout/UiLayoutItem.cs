namespace Engine;

/// <summary>Tells the arrangement above how much room its rectangle gets, whatever else stands on it. −1 is unset.</summary>
public sealed class UiLayoutItem : SceneComponent, ILayoutSize
{
    [Authored] private bool _ignore;
    [Authored] private float _minWidth = -1;
    [Authored] private float _minHeight = -1;
    [Authored] private float _preferredWidth = -1;
    [Authored] private float _preferredHeight = -1;
    [Authored] private float _flexibleWidth = -1;
    [Authored] private float _flexibleHeight = -1;

    /// <summary>The arrangement neither places it nor leaves it room.</summary>
    public bool Ignore { get => _ignore; set => _ignore = value; }

    public float MinWidth { get => _minWidth; set => _minWidth = value; }
    public float MinHeight { get => _minHeight; set => _minHeight = value; }
    public float PreferredWidth { get => _preferredWidth; set => _preferredWidth = value; }
    public float PreferredHeight { get => _preferredHeight; set => _preferredHeight = value; }

    /// <summary>Its part of the room that is left over, compared with its neighbours'.</summary>
    public float FlexibleWidth { get => _flexibleWidth; set => _flexibleWidth = value; }

    /// <inheritdoc cref="FlexibleWidth"/>
    public float FlexibleHeight { get => _flexibleHeight; set => _flexibleHeight = value; }

    public int LayoutPriority => 1;
}
