using System.Text.Json;
using Engine;
using Game.Tests.Runtime;

namespace Game.Tests.Live;

public class RemoteConfigTests
{
    private const string Document = """
        {"calver": "1", "blocks": [
            {"type": "a", "block_configs": [{"name": "pause", "json_config": {"seconds": 30, "offer": {"price": {"gold": 2}}}}, {"name": "empty"}]},
            null,
            {"type": "b", "block_configs": [{"name": "late", "json_config": {"seconds": 60, "packed": "{\"on\": true}", "nothing": null}}]}
        ]}
        """;

    [Fact]
    public void The_first_configuration_that_holds_a_key_counts()
    {
        using GameRun run = new();
        MeridelSDKRemoteConfig config = new(Document, true);
        Assert.True(config.GetValue("seconds", out object? seconds));
        Assert.Equal((30L, 60L), (seconds, config.GetValue("late", "seconds")));
        Assert.Equal([30L, 60L], config.GetAllValues("seconds"));
        Assert.True(config.GetValue("nothing", out object? nothing));
        Assert.Null(nothing);
        Assert.False(config.HasValue("pause", "nothing"));
        Assert.False(config.GetValue("Seconds", out _));
        foreach (string other in (string[])["", "{}", "Sorry", "[]", """{"blocks": null}""", """{"blocks": "none"}"""])
            Assert.ThrowsAny<JsonException>(() => new MeridelSDKRemoteConfig(other, true));
    }

    [Fact]
    public void Files_of_a_folder_count_before_the_publishers_values()
    {
        using GameRun run = new();
        string folder = TestFolder.New();
        foreach ((string name, string text) in new[] { ("seconds.int", "5"), ("on.bool", "true"), ("late.int", "soon"), ("run.sh", "exit") })
            File.WriteAllText(Path.Combine(folder, name), text);
        MeridelSDKRemoteConfigQXVGitOverrider files = new(folder);
        Task<bool> first = files.RefreshAsync();
        run.Until(() => first.IsCompleted);
        Task<bool> second = files.RefreshAsync();
        run.Until(() => second.IsCompleted);
        Assert.Equal((true, false), (first.Result, second.Result));
        MeridelSDKRemoteConfig config = new(Document, true, [files]);
        Assert.Equal([5, 30L, 60L], config.GetAllValues("seconds"));
        Assert.Equal((5, true), (config.GetValue("late", "seconds"), config.GetValue("any", "on")));
        Assert.False(config.GetValue("late", out _));
        Assert.False(config.GetValue("run", out _));
    }

    [Fact]
    public void A_value_is_read_by_its_path()
    {
        using GameRun run = new();
        MeridelSDKRemoteConfig config = new(Document, true);
        MeridelSDKRemoteConfigReader offer = new(config.GetValue("pause", "offer")), packed = new(config.GetValue("late", "packed"));
        Assert.True(offer.TryGetValue("price.gold", out double gold));
        Assert.True(packed.TryGetValue("on", out bool isOn));
        Assert.Equal((2, true), (gold, isOn));
        Assert.False(offer.TryGetValue("price.gold.more", out int _));
        Assert.False(offer.TryGetValue("price..gold", out int _));
        Assert.Equal(["price"], offer.GetKeys(""));
        Assert.Throws<FormatException>(() => offer.TryGetValue("price", out int _));
        Assert.False(new MeridelSDKRemoteConfigReader(3).TryGetValue("", out int _));
    }
}
