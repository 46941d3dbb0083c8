/*
 * Draws a curve for each equation when enabled. The graph takes its data from GraphData, which
 * turns every equation into a Channel with its own color, and the channel computes y for a given
 * x.
 */
using Engine;
using KZRA.Core;

namespace OstrelExtra.Graphing;

/// <summary>Draws parabolas.</summary>
public sealed class PlotTest : SceneComponent
{
    public Graph graph = new();
    public GraphData data = new();
    [Needed] public GraphSheet sheet = null!;

    public void SetData() => graph.Data = data;

    protected override void OnEnabled()
    {
        SetData();
        GraphDrawer.Draw(graph, sheet);
    }

    public sealed class GraphData : IGraphData
    {
        /// <summary>The a, b and c of each equation, a x² + b x + c.</summary>
        public List<Vector3> equations = [];

        /// <summary>
        /// The color shift is index / count: with four equations 0, 0.25, 0.5 and 0.75. The cast to
        /// float prevents whole-number division, which would give 0 for all.
        /// </summary>
        public IEnumerable<IGraphChannel> Channels => equations.Select((numbers, index) =>
            new Channel(new(numbers.X, numbers.Y, numbers.Z), ColorUtils.ShiftHSV(Color.Blue, (float)index / equations.Count)));
    }

    private sealed record Channel(QuadraticEquation Equation, Color Color) : IGraphChannel
    {
        public string Label => "";
        public double? MinX => null;
        public double? MaxX => null;

        public double GetValue(double x) => Equation.Evaluate((float)x);
    }
}
