using Engine;

namespace OstrelExtra.Graphing;

public sealed class GraphStyle
{
    public Color bgColor = new(0.5f, 0.5f, 0.5f);
    public GraphTextStyle label = new(15, GraphFontStyle.Bold, Color.White);

    /// <summary>Lets both axes look like <see cref="axes"/>.</summary>
    public bool sharedAxes = true;

    public GraphAxisStyle axes = new();
    public GraphAxisStyle xAxis = new();
    public GraphAxisStyle yAxis = new();
    public GraphGridStyle grid = new();

    public GraphAxisStyle X => sharedAxes ? axes : xAxis;
    public GraphAxisStyle Y => sharedAxes ? axes : yAxis;
}

public sealed class GraphAxisStyle
{
    /// <summary>How much room it takes: the x axis in height, the y axis in width.</summary>
    public float size = 35;

    public Color lineColor = new(0.85f, 0.85f, 0.85f, 0.85f);

    /// <summary>How the name of the graph is written.</summary>
    public GraphTextStyle label = new(13, GraphFontStyle.Bold);

    /// <summary>The value at which both axes begin.</summary>
    public GraphTextStyle limit = new(11, GraphFontStyle.Bold);

    /// <summary>How all other values beside the axes are written.</summary>
    public GraphTextStyle divide = new(9, GraphFontStyle.Italic);
}

public sealed class GraphGridStyle
{
    public Color backColor = Color.Black;
    public Color lineColor = new(0.25f, 0.25f, 0.25f, 0.5f);
}

[Flags]
public enum GraphFontStyle { Normal = 0, Bold = 1, Italic = 2 }

public sealed class GraphTextStyle(int size, GraphFontStyle style, Color color)
{
    public int size = size;
    public GraphFontStyle style = style;
    public Color color = color;

    public GraphTextStyle(int size, GraphFontStyle style = GraphFontStyle.Normal) : this(size, style, Color.Black) { }

    public GraphTextStyle() : this(12) { }
}
