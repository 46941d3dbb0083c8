namespace Engine;

/// <summary>Tells the arrangement above how much room its rectangle gets, whatever else stands on it. −1 is unset.</summary>
public sealed class UiLayoutItem : LayoutPart, ILayoutSize
{
    /// <summary>The arrangement neither places it nor leaves it room.</summary>
    [field: Authored] public bool Ignore { get; set => Set(ref field, value); }

    [field: Authored] public float MinWidth { get; set => Set(ref field, value); } = -1;
    [field: Authored] public float MinHeight { get; set => Set(ref field, value); } = -1;
    [field: Authored] public float PreferredWidth { get; set => Set(ref field, value); } = -1;
    [field: Authored] public float PreferredHeight { get; set => Set(ref field, value); } = -1;

    /// <summary>Its part of the room that is left over, compared with its neighbours'.</summary>
    [field: Authored] public float FlexibleWidth { get; set => Set(ref field, value); } = -1;

    /// <inheritdoc cref="FlexibleWidth"/>
    [field: Authored] public float FlexibleHeight { get; set => Set(ref field, value); } = -1;

    public int LayoutPriority => 1;

    internal static bool Ignores(UiRect rect)
    {
        IReadOnlyList<SceneComponent> components = rect.Object.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is UiLayoutItem { Ignore: true, IsOn: true }) return true;
        return false;
    }
}
