/*
 * Loads the showcase scene, opens its orders and times a frame together with its painting onto a
 * surface in memory. Scene, painter and surface are made once and reused for all passes.
 */
using Drawing;
using Engine;
using Game;
using KZRA.Core;
using SkiaSharp;

namespace Bench;

/// <summary>The showcase's interface, orders open, drawn in memory without a graphics processor.</summary>
internal static class InterfaceBenchmark
{
    public static void Run()
    {
        DrawingSide.Install();
        GameParts.Register();
        using GameRun run = new();
        Scene scene = Scenes.Load("showcase") ?? throw new InvalidOperationException(Log.Lines[^1].Text);
        run.Frame(1 / 60.0);
        SceneObject screen = scene.Roots.First(r => r.Name == "screen");
        screen.Find("orders")!.Active = true;
        UiLabel[] counters = [.. new[] { "gold", "diamonds", "points" }.Select(name => screen.Transform.FindDeep(name)!.GetInChildren<UiLabel>()!)];

        using UiPainter painter = new();
        using SKSurface surface = SKSurface.Create(new SKImageInfo(Screen.Width, Screen.Height));
        int count = 0;
        Measure.Repeat($"The interface at {Screen.Width} x {Screen.Height}, counters changing", limit: 25, warmUp: 60, count: 200, () =>
        {
            count++;
            // Consecutive passes give different numbers, so the three texts change in each
            // measured frame instead of standing still.
            foreach (UiLabel counter in counters) counter.Text = $"{count % 1000}";
            run.Frame(1 / 60.0);
            painter.Draw(surface.Canvas);
        });
    }
}
