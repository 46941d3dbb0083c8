using Engine;

namespace OstrelExtra.Graphing;

/// <summary>Shows how values depend on another, as lines over two axes. <see cref="GraphDrawer"/> draws it.</summary>
public sealed class Graph
{
    /// <summary>The words below the graph.</summary>
    public string label = "Graph";

    /// <summary>Asks for values at whole steps of x instead of every few units of the picture.</summary>
    public bool useNaturalStep;

    public int naturalStep = 1;
    public Axis xAxis = new() { label = "X" };
    public Axis yAxis = new() { label = "Y" };
    public GraphStyle style = new();

    public IGraphData? Data { get; set; }
}

public interface IGraphData
{
    IEnumerable<IGraphChannel> Channels { get; }
}

/// <summary>One line of a graph.</summary>
public interface IGraphChannel
{
    string Label { get; }
    Color Color { get; }

    /// <summary>Where the line begins, if not at the edge.</summary>
    double? MinX { get; }
    double? MaxX { get; }

    double GetValue(double x);
}

public sealed class Axis
{
    public string label = "";
    public double min;
    public double max = 10;
    public Divide divide = new();

    /// <summary>Says the values in another way than 1.5E2.</summary>
    [NotAuthored] public Func<double, string>? displayValueNameFunc;

    public string NameOf(double value) => displayValueNameFunc?.Invoke(value) ?? value.ToString("0.##E0");

    /// <inheritdoc cref="Divide.DoDivide"/>
    public SortedDictionary<double, float> DoDivide(Rect rect, bool horizontal) => divide.DoDivide(min, max, rect, horizontal);

    /// <summary>Says at which values an axis is labelled.</summary>
    public sealed class Divide
    {
        public enum Type
        {
            /// <summary>Puts a given number of marks between the ends.</summary>
            Count = 0,

            /// <summary>Puts a mark at each step of a given value.</summary>
            Value = 1,

            /// <summary>Puts marks at a given distance in the picture.</summary>
            Pixel = 2,
        }

        public Type type = Type.Pixel;
        public int count = 5;
        public double value = 5;
        public float pixels = 50;

        /// <summary>The values with their places along a rectangle whose y grows downward.</summary>
        public SortedDictionary<double, float> DoDivide(double min, double max, Rect rect, bool horizontal)
        {
            SortedDictionary<double, float> places = [];
            double step = type switch
            {
                Type.Count => (max - min) / (count + 1),
                Type.Pixel => (max - min) / ((horizontal ? rect.Width : rect.Height) / pixels),
                _ => value,
            };
            if (step <= 0 || max <= min)
            {
                Put(min);
                Put(max);
                return places;
            }
            // The last of the others may lie beyond the end.
            double end = type == Type.Pixel ? max + step : max - 0.001 * (max - min);
            for (double at = min; at < end; at += step) Put(at);
            if (type != Type.Pixel) Put(max);
            return places;

            void Put(double at)
            {
                float part = (float)((at - min) / (max - min));
                places[at] = horizontal ? rect.XMin + rect.Width * part : rect.YMax - rect.Height * part;
            }
        }
    }
}
