namespace Engine;

/// <summary>
/// A component that says how much room its object would like. −1 is unset; the highest <see cref="LayoutPriority"/> wins.
/// </summary>
public interface ILayoutSize
{
    float MinWidth => -1;
    float PreferredWidth { get; }
    float FlexibleWidth => -1;
    float MinHeight => -1;
    float PreferredHeight { get; }
    float FlexibleHeight => -1;
    int LayoutPriority => 0;
}
