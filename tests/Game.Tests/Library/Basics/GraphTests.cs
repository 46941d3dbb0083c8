using Engine;
using OstrelExtra.Graphing;

namespace Game.Tests.Library;

public class GraphTests
{
    [Theory]
    [InlineData(Axis.Divide.Type.Count, 5, 0, 12, 200, "0 2 4 6 8 10 12")]
    [InlineData(Axis.Divide.Type.Count, 3, 0, 1, 200, "0 0.25 0.5 0.75 1")]
    [InlineData(Axis.Divide.Type.Value, 5, 0, 12, 200, "0 5 10 12")]
    [InlineData(Axis.Divide.Type.Value, 0, 0, 12, 200, "0 12")]
    [InlineData(Axis.Divide.Type.Pixel, 50, 0, 8, 200, "0 2 4 6 8")]
    [InlineData(Axis.Divide.Type.Pixel, 50, 0, 10, 125, "0 4 8 12")]
    [InlineData(Axis.Divide.Type.Count, 5, 10, 0, 200, "0 10")]
    public void An_axis_is_divided(Axis.Divide.Type type, int each, double min, double max, float width, string values)
    {
        Axis axis = new() { min = min, max = max, divide = new() { type = type, count = each, value = each, pixels = each } };
        SortedDictionary<double, float> places = axis.DoDivide(new(10, 0, width, 30), horizontal: true);
        Assert.Equal(values, string.Join(' ', places.Keys.Select(static value => Math.Round(value, 6))));
        Assert.Equal(10, places[min], 0.001f);
    }

    [Fact]
    public void A_line_ends_where_it_leaves_the_picture()
    {
        using GameRun run = new();
        GraphSheet sheet = SceneObject.NewRect("sheet").Add<GraphSheet>();
        sheet.UiRect!.SizeDelta = new(247, 257);
        Graph graph = new() { useNaturalStep = true, naturalStep = 0, Data = new Peak() };
        GraphDrawer.Draw(graph, sheet);
        UiMesh.Corner[] line = [.. sheet.OwnMesh!.Corners.Where(static corner => corner.Color == Color.Red)];
        // Up to the upper edge, and one step back below it.
        Assert.Equal(sheet.UiRect.Rect.YMax - 1, line.Max(static corner => corner.Place.Y), 1f);
        Assert.Equal(3 * 4, line.Length);
        Assert.Equal(["Graph", "0E0", "X"], sheet.Object.GetAllInChildren<UiLabel>().Take(3).Select(static label => label.Text.Trim("<bi/>".ToCharArray())));
    }

    /// <summary>Too high from 4 to 6.</summary>
    private sealed class Peak : IGraphData, IGraphChannel
    {
        public IEnumerable<IGraphChannel> Channels => [this];
        public string Label => "";
        public Color Color => Color.Red;
        public double? MinX => 2;
        public double? MaxX => 8;

        public double GetValue(double x) => x is >= 4 and <= 6 ? 100 : x;
    }
}
