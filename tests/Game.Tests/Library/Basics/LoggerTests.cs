using Engine;

namespace Game.Tests.Library;

public class LoggerTests
{
    private class Nested;

    [Fact]
    public void Lines_bear_the_writers_name()
    {
        using GameRun run = new();
        SceneObject thing = new("thing");
        Logger.Log("X", "value {0}");
        Logger.Log("X", "value {0}", 5);
        Logger.Log("X", "{\"a\":{0}}", 5);
        Logger.Error<Nested>(thing, "failed {0:00}", 7);
        Logger.ServerLogError("Client", "failed");
        Logger.ColorLog("T", "m");
        Logger._Log("X", "silent");
        Assert.Equal(
        [
            "[X] value {0}", "[X] value 5", "[X] {\"a\":{0}}", "Error: [Game.Tests.Library.LoggerTests+Nested] failed 07",
            "Error: [SERVER_LOG: Client] failed", "<color=green>[T]</color> m",
        ], Log.Lines.Select(static line => line.ToString()));
        Assert.Same(thing, Log.Lines[3].Context);
    }

    [Theory]
    [InlineData(2500, "1000 1000 500")]
    [InlineData(2000, "1000 1000 0")]
    [InlineData(0, "0")]
    public void A_long_text_is_cut_in_pieces(int length, string pieces)
    {
        using GameRun run = new();
        Logger._LongLog("X", new('a', length));
        Assert.Equal(pieces, string.Join(' ', Log.Lines.Select(static line => line.Text.Length - "[X] ".Length)));
    }
}
