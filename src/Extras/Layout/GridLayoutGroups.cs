using Engine;

namespace Varrow;

/// <summary>Places children in cells of one size, from any corner, row by row or column by column.</summary>
public abstract class AGridLayoutGroup : UiLayout
{
    /// <summary>Forgives rounding: a row made for four cells must hold four.</summary>
    private const float Tolerance = 0.001f;

    [Authored] private Corner _startCorner;
    [Authored] private Axis _startAxis;
    [Authored] private Vector2 _cellSize = new(100, 100);
    [Authored] private Vector2 _spacing;
    [Authored] private Constraint _constraint;
    [Authored] private int _constraintCount = 2;

    /// <summary>Where the first child stands.</summary>
    public enum Corner { UpperLeft, UpperRight, LowerLeft, LowerRight }

    public enum Axis { Horizontal, Vertical }

    public enum Constraint
    {
        /// <summary>Puts as many into a row as fit.</summary>
        Flexible,

        FixedColumnCount,
        FixedRowCount,
    }

    public Corner startCorner { get => _startCorner; set => Set(ref _startCorner, value); }

    /// <summary>The direction in which the children follow each other first.</summary>
    public Axis startAxis { get => _startAxis; set => Set(ref _startAxis, value); }

    public Vector2 cellSize { get => _cellSize; set => Set(ref _cellSize, value); }
    public Vector2 spacing { get => _spacing; set => Set(ref _spacing, value); }
    public Constraint constraint { get => _constraint; set => Set(ref _constraint, value); }
    public int constraintCount { get => _constraintCount; set => Set(ref _constraintCount, value); }

    private Vector2 Step => _cellSize + _spacing;
    private int Fixed => Math.Max(1, _constraintCount);

    protected override Room MeasureWidth() => _constraint switch
    {
        Constraint.FixedColumnCount => Measure(0, Fixed, Fixed),
        Constraint.FixedRowCount => Measure(0, Lines(Fixed), Lines(Fixed)),
        _ => Measure(0, 1, (int)MathF.Ceiling(MathF.Sqrt(Children.Count))),
    };

    protected override Room MeasureHeight()
    {
        int rows = _constraint switch
        {
            Constraint.FixedColumnCount => Lines(Fixed),
            Constraint.FixedRowCount => Fixed,
            _ => Lines(Fitting(0)),
        };
        return Measure(1, rows, rows);
    }

    public override void LayoutWidth()
    {
        for (int i = 0; i < Children.Count; i++) Place(Children[i], 0, 0, _cellSize.X);
    }

    /// <summary>How many columns there are may depend on the height, so all places are known only now.</summary>
    public override void LayoutHeight()
    {
        int count = Children.Count;
        if (count == 0) return;
        (int columns, int rows) = _constraint switch
        {
            Constraint.FixedColumnCount => (Fixed, Lines(Fixed)),
            Constraint.FixedRowCount => (Lines(Fixed), Fixed),
            _ => (Fitting(0), Fitting(1)),
        };
        bool byRows = _startAxis == Axis.Horizontal;
        int perLine = byRows ? columns : rows, lines = Lines(perLine), last = count - (lines - 1) * perLine;
        int shown = CountPerLine(Math.Min(perLine, count));
        (columns, rows) = byRows ? (shown, lines) : (lines, shown);

        Vector2 start = new(StartOf(0, Length(0, columns)), StartOf(1, Length(1, rows)));
        bool fromRight = _startCorner is Corner.UpperRight or Corner.LowerRight;
        bool fromBelow = _startCorner is Corner.LowerLeft or Corner.LowerRight;
        float shift = byRows && lines > 1 && last < perLine ? LastRowShift(perLine - last) : 0;
        for (int i = 0; i < count; i++)
        {
            (int line, int place) = Math.DivRem(i, perLine);
            (int column, int row) = byRows ? (place, line) : (line, place);
            if (fromRight) column = columns - 1 - column;
            if (fromBelow) row = rows - 1 - row;
            float aside = line < lines - 1 ? 0 : fromRight ? -shift : shift;
            Place(Children[i], 0, start.X + column * Step.X + aside, _cellSize.X);
            Place(Children[i], 1, start.Y + row * Step.Y, _cellSize.Y);
        }
    }

    /// <summary>How far a last row moves that lacks some children.</summary>
    protected abstract float LastRowShift(int missing);

    /// <summary>How many children the room of a line is made for, if so many stand in it.</summary>
    protected virtual int CountPerLine(int count) => count;

    private Room Measure(int axis, int least, int most) =>
        new(Length(axis, least) + PaddingAlong(axis), Length(axis, most) + PaddingAlong(axis));

    private float Length(int axis, int cells) => cells * Step[axis] - _spacing[axis];

    private int Fitting(int axis) =>
        Step[axis] <= 0 ? int.MaxValue : Math.Max(1, (int)((RoomAlong(axis) + _spacing[axis] + Tolerance) / Step[axis]));

    private int Lines(int perLine) => (int)(((long)Children.Count + perLine - 1) / perLine);
}

/// <summary>Puts a last row that is not full into the middle.</summary>
public sealed class FlexibleGridLayoutGroup : AGridLayoutGroup
{
    protected override float LastRowShift(int missing) => missing * 0.5f * (cellSize.X + spacing.X);
}

public sealed class AdvancedGridLayoutGroup : AGridLayoutGroup
{
    [Authored] private bool _applyToFitConstrainCount;

    /// <summary>Leaves room for a full row, also if there are fewer children.</summary>
    public bool ApplyFitConstraintCount { get => _applyToFitConstrainCount; set => Set(ref _applyToFitConstrainCount, value); }

    [field: Authored] public bool CenterLastRow { get; set => Set(ref field, value); }

    /// <summary>Counts the spacing once, however many children are missing: that is how the screens were laid out.</summary>
    protected override float LastRowShift(int missing) => CenterLastRow ? missing * 0.5f * cellSize.X + spacing.X : 0;

    protected override int CountPerLine(int count) =>
        _applyToFitConstrainCount && constraintCount > 0 ? (count + constraintCount - 1) / constraintCount * constraintCount : count;
}

/// <summary>Gives a grid another look when it has more children. Beside the grid it sees them come; elsewhere it has to be told.</summary>
public sealed class FlexibleGridLayoutGroupSizingByChildCount : SceneComponent
{
    [Needed] public FlexibleGridLayoutGroup gridLayoutGroup = null!;

    /// <summary>The first that fits counts.</summary>
    public List<SizingConfig> sizingConfigs = [];

    public void Apply()
    {
        int count = gridLayoutGroup.Transform.Children.Count;
        sizingConfigs.Find(config => config.Fits(count))?.Apply(gridLayoutGroup);
    }

    protected override void OnEnabled() => Apply();

    protected override void OnChildrenChanged() => Apply();

    public sealed class SizingConfig
    {
        // Below 0 there is no such bound.

        public int fromChildCount = -1;
        public int toChildCount = -1;

        public Vector3 transformScale = Vector3.One;

        /// <inheritdoc cref="UiLayout.Padding"/>
        public Vector4 padding;

        public Vector2 cellSize = new(100, 100);
        public Vector2 spacing;
        public AGridLayoutGroup.Constraint constraint;
        public int constraintCount = 2;
        public Align childAlignment = Align.Top;

        public bool Fits(int count) => (fromChildCount < 0 || fromChildCount <= count) && (toChildCount < 0 || toChildCount >= count);

        public void Apply(AGridLayoutGroup grid)
        {
            grid.Transform.LocalScale = transformScale;
            (grid.Padding, grid.cellSize, grid.spacing, grid.Align) = (padding, cellSize, spacing, childAlignment);
            (grid.constraint, grid.constraintCount) = (constraint, constraintCount);
        }
    }
}
