/*
 * Lays out and paints a whole graph on a GraphSheet. Draw clears the sheet, splits its room into
 * bands for the axes and a plot, writes the names, then paints the grid and each channel. Later
 * quads cover earlier ones, so backgrounds must come before lines. Two rectangles matter
 * throughout: data, onto which the axis ranges are mapped, and plot, which reaches RoomRight and
 * RoomAbove beyond it and bounds what is painted.
 */
using Engine;

namespace OstrelExtra.Graphing;

/// <summary>Draws a graph over the whole of a sheet. Everywhere here y grows downward.</summary>
public static class GraphDrawer
{
    /// <summary>The lines may reach a little beyond the ends of the axes.</summary>
    private const float RoomRight = 10, RoomAbove = 20;

    /// <summary>How far apart the points are at which the lines are asked for their values.</summary>
    private const float Step = 4;

    public static void Draw(Graph graph, GraphSheet sheet)
    {
        GraphAxisStyle x = graph.style.X, y = graph.style.Y;
        sheet.Clear();
        sheet.GLQuad(sheet.Room, Color.Black);
        Rect inner = Between(1, 1, sheet.Room.XMax - 1, sheet.Room.YMax - 1);
        sheet.GLQuad(inner, graph.style.bgColor);

        // With the default sizes of 35, a sheet of 400 by 300 has an inner from 1 to 399 and 1 to
        // 299, so left is 36 and bottom is 264.
        float bottom = inner.YMax - x.size, left = inner.XMin + y.size;
        // The title gets what the x axis leaves below its values, by default 35 - 9 - 6 = 20 in
        // height; with no height left it is not written.
        Rect title = Between(inner.XMin + 30, bottom + x.divide.size + 6, inner.XMax - 30, inner.YMax);
        if (graph.label.Length > 0 && title.Height > 0) sheet.Write(title, graph.label, graph.style.label, Align.Bottom);

        // Has the same left and right ends as data, and yBand the same upper and lower ones, so
        // that marks beside the axes meet the grid lines.
        Rect xBand = Between(left, bottom, inner.XMax - RoomRight, inner.YMax);
        Rect yBand = Between(inner.XMin, inner.YMin + RoomAbove, left, bottom);
        Rect plot = Between(left, inner.YMin, inner.XMax, bottom);
        Rect data = Between(left, plot.YMin + RoomAbove, plot.XMax - RoomRight, bottom);

        // A value at which both begin stands in the corner, once.
        bool sharesMin = graph.xAxis.min == graph.yAxis.min;
        const Align corner = Align.Right | Align.Top;
        if (sharesMin) sheet.Write(Between(inner.XMin, bottom, left, bottom + x.size), graph.xAxis.NameOf(graph.xAxis.min), x.limit, corner);
        sheet.Write(Between(inner.XMin, bottom + x.divide.size + 5, inner.XMax, inner.YMax), graph.xAxis.label, x.label, corner);
        DrawXAxis(sheet, graph.xAxis, x, xBand, sharesMin);
        sheet.Write(Between(inner.XMin, inner.YMin, left - 3, inner.YMin + 20), graph.yAxis.label, y.label, corner);
        DrawYAxis(sheet, graph.yAxis, y, yBand, sharesMin);

        DrawGrid(sheet, graph, plot, data);
        if (graph.Data == null) return;
        foreach (IGraphChannel channel in graph.Data.Channels) DrawChannel(sheet, graph, channel, plot, data);
    }

    private static void DrawXAxis(GraphSheet sheet, Axis axis, GraphAxisStyle style, Rect band, bool skipsMin)
    {
        foreach ((double value, float at) in axis.DoDivide(band, horizontal: true))
        {
            // A value at the right end gets no mark or name, though DrawGrid can still draw its
            // line, since that goes by the wider plot.
            if (value == axis.min && skipsMin || at >= band.XMax) continue;
            sheet.GLLine(new(at, band.YMin), new(at, band.YMin + 3), style.lineColor);
            sheet.Write(Between(at - 1, band.YMin + 4, at - 1, band.YMax), axis.NameOf(value), style.divide, Align.Top);
        }
    }

    private static void DrawYAxis(GraphSheet sheet, Axis axis, GraphAxisStyle style, Rect band, bool skipsMin)
    {
        foreach ((double value, float at) in axis.DoDivide(band, horizontal: false))
        {
            if (value == axis.min && skipsMin || at <= band.YMin) continue;
            sheet.GLLine(new(band.XMax, at), new(band.XMax - 3, at), style.lineColor);
            sheet.Write(Between(band.XMin, at - 1, band.XMax - 4, at + 1), axis.NameOf(value), style.divide, Align.Right);
        }
    }

    private static void DrawGrid(GraphSheet sheet, Graph graph, Rect plot, Rect data)
    {
        GraphGridStyle style = graph.style.grid;
        sheet.GLQuad(plot, style.backColor);
        foreach (float x in graph.xAxis.DoDivide(data, horizontal: true).Values)
            if (x <= plot.XMax) sheet.GLLine(new(x, plot.YMin), new(x, plot.YMax), style.lineColor);
        foreach (float y in graph.yAxis.DoDivide(data, horizontal: false).Values)
            if (y >= plot.YMin) sheet.GLLine(new(plot.XMin, y), new(plot.XMax, y), style.lineColor);
    }

    private static void DrawChannel(GraphSheet sheet, Graph graph, IGraphChannel channel, Rect plot, Rect data)
    {
        Axis xAxis = graph.xAxis, yAxis = graph.yAxis;
        double from = channel.MinX ?? ValueAt(plot.XMin), to = channel.MaxX ?? ValueAt(plot.XMax);
        List<Vector2> strip = [];
        foreach (double x in Samples())
        {
            if (x < from || x > to) continue;
            // The axis minimum lands on the left or lower edge of data, the maximum on the right
            // or upper one. With a y axis from 0 to 10 and data from 21 to 264, the value 5 lands
            // at 142.5, and 10.5 at 8.85: above data, but still inside a plot that begins at 1.
            Vector2 point = new((float)(data.XMin + data.Width * (x - xAxis.min) / (xAxis.max - xAxis.min)),
                (float)(data.YMax - data.Height * (channel.GetValue(x) - yAxis.min) / (yAxis.max - yAxis.min)));
            if (point.Y >= plot.YMin && point.Y <= plot.YMax)
            {
                strip.Add(point);
                continue;
            }
            // It leaves the picture at the edge, and may come back.
            if (strip.Count > 0 && float.IsFinite(point.Y))
            {
                // From (100, 20) to (104, -18) with the edge at 1, the share is -19 / -38 = 0.5,
                // so the line ends at (102, 1). The divisor is not zero, as last lies inside and
                // point outside.
                Vector2 last = strip[^1];
                float edge = point.Y < plot.YMin ? plot.YMin : plot.YMax;
                strip.Add(Vector2.Lerp(last, point, (edge - last.Y) / (point.Y - last.Y)));
            }
            // A NaN or infinite value comes here without an edge point and leaves a gap in the
            // line.
            sheet.GLLineStrip(channel.Color, strip);
            strip.Clear();
        }
        sheet.GLLineStrip(channel.Color, strip);

        double ValueAt(float place) => xAxis.min + (xAxis.max - xAxis.min) * (place - data.XMin) / data.Width;

        IEnumerable<double> Samples()
        {
            // The lower limit of 1 keeps a naturalStep of 0 from repeating the same x forever.
            if (graph.useNaturalStep)
                for (double x = xAxis.min; x <= xAxis.max; x += Math.Max(graph.naturalStep, 1)) yield return x;
            else
                for (float place = plot.XMin; place <= plot.XMax; place += Step) yield return ValueAt(place);
        }
    }

    private static Rect Between(float left, float top, float right, float bottom) => Rect.Between(new(left, top), new(right, bottom));
}
