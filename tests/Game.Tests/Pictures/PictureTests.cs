using System.Diagnostics;
using SkiaSharp;

namespace Game.Tests.Pictures;

/// <summary>The program itself, as <c>./play --shot</c> starts it: without a display.</summary>
public class PictureTests
{
    [Theory]
    [InlineData("sawmill", 180, 320)]
    [InlineData("coin", 100, 100)]
    [InlineData("models/figures#worker", 100, 100)]
    [InlineData("pictures/things#chest", 100, 100)]
    public void Scenes_icons_models_and_their_sprites_are_drawn(string subject, int width, int height)
    {
        string file = Path.Combine(TestFolder.New(), "shot.png");
        string[] words = [Path.Combine(AppContext.BaseDirectory, "Player.dll"), "--shot", file, "--size", $"{width}x{height}", "--quality", "low", subject];
        ProcessStartInfo start = new("dotnet", words) { RedirectStandardError = true };
        start.Environment.Remove("DISPLAY");
        using Process process = Process.Start(start)!;
        string said = process.StandardError.ReadToEnd();
        process.WaitForExit();
        if (said.Contains("install the package")) Assert.Skip(said);
        Assert.Equal("", said);
        using SKBitmap picture = SKBitmap.Decode(file);
        Assert.Equal((width, height), (picture.Width, picture.Height));
        // Many colours, and something else in the middle than in the corner.
        Assert.True(picture.Pixels.Distinct().Count() > 50);
        Assert.NotEqual(picture.GetPixel(1, 1), picture.GetPixel(width / 2, height / 2));
    }
}
