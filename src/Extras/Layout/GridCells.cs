using Engine;
using Varrow;

/// <summary>Gives the cells of a grid such a size that a number of them fills a rectangle along one axis.</summary>
public sealed class GridCellDivider : SceneComponent
{
    [Needed] public UiRect bounds = null!;
    [Needed] public UiGrid grid = null!;
    public int divideBy = 1;

    /// <summary>Along the width; otherwise along the height.</summary>
    public bool horizontal = true;

    public void SetDivide(int count)
    {
        divideBy = count;
        Divide();
    }

    public void Divide()
    {
        if (divideBy <= 0) return;
        // Left, bottom, right, top.
        Vector4 padding = grid.Padding;
        Vector2 room = bounds.Size - new Vector2(padding.X + padding.Z, padding.Y + padding.W) - grid.Spacing * (divideBy - 1);
        grid.Cell = horizontal ? grid.Cell with { X = room.X / divideBy } : grid.Cell with { Y = room.Y / divideBy };
    }
}

/// <summary>Makes the rows of a grid so high that they fill it.</summary>
public sealed class GridCellsFlexFitParent : SceneComponent
{
    public bool applyOnEnable = true;
    [Needed] public UiGrid gridLayoutGroup = null!;

    public UiGrid Grid => gridLayoutGroup;

    public void Apply()
    {
        if (Grid.Columns <= 0 || Transform.Children.Count == 0) return;
        int rows = (Transform.Children.Count + Grid.Columns - 1) / Grid.Columns;
        Grid.Cell = Grid.Cell with { Y = (Grid.UiRect!.Size.Y - Grid.Spacing.Y * (rows - 1)) / rows };
    }

    protected override void OnEnabled()
    {
        if (applyOnEnable) Apply();
    }
}

/// <summary>Tells bindings when the canvas has its layout and its graphics, and how many things a layout places.</summary>
public sealed class CanvasLayoutMisc : ADataProvider
{
    private static readonly string[] Filters = ["default", "layoutcomplete", "graphicupdate"];

    public UiLayout? layoutGroup;

    public override IReadOnlyList<string> BindingFilters => Filters;

    public int GetValidChildLayoutElements() =>
        layoutGroup.OrNull()?.Transform.Children.Count(static child => child.Object.Get<UiLayoutItem>() is not { Ignore: true }) ?? 0;

    public void TriggerChanged_LayoutComplete() => TriggerChanged("layoutcomplete");

    public void TriggerChanged_GraphicUpdateComplete() => TriggerChanged("graphicupdate");

    protected override void OnEnabled()
    {
        if (UiRect?.RootCanvas is not { } canvas) return;
        canvas.LayoutFinished += TriggerChanged_LayoutComplete;
        canvas.GraphicsFinished += TriggerChanged_GraphicUpdateComplete;
        this.EndWith(() =>
        {
            canvas.LayoutFinished -= TriggerChanged_LayoutComplete;
            canvas.GraphicsFinished -= TriggerChanged_GraphicUpdateComplete;
        });
    }
}
