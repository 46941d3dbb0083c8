using Engine;
using KZRA.Core;
using OstrelExtra;

namespace Game.Tests.Library;

public class LoggingTests
{
    [Fact]
    public void Lines_begin_with_who_wrote_them()
    {
        using GameRun run = new();
        Logging.Log("plain");
        Logging.Log("cut", prefix: "Saw");
        Logging.LogError("no view", this, Logging.DefaultMVCPrefix);
        SuperLog.Log("x", prefix: "Tag");
        SuperLog.LogError("x", prefix: "Tag", prefixColor: Color.Red);
        SuperLog.Log("x", prefix: "", prefixColor: Color.Red);
        Assert.Equal(
            ["plain", "[Saw] cut", "Error: <color=#FF00FFFF>[MVC]</color> no view", "Tag: x", "Error: <color=#FF0000FF>Tag: </color>x",
                "x"],
            Log.Lines.Select(line => line.ToString()));
        Assert.Same(this, Log.Lines[2].Context);
    }
}
