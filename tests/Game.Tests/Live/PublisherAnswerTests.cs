using System.Text;
using System.Text.Json;
using Engine;
using Selvane.Sdk;
using Selvane.Sdk.Ads;

namespace Game.Tests.Live;

/// <summary>What the publisher decides: the configuration, whether this version is too old, and how videos are sold.</summary>
public sealed class PublisherAnswerTests
{
    private const string BuiltIn = """{"blocks": [ {"a b": 1} ]}""";

    private static readonly HttpResponseMessage Silence = new(0);

    private readonly List<string> _taken = [];

    [Fact]
    public void A_new_player_waits_a_second_for_the_configuration_and_gets_it_later_while_playing()
    {
        using PublisherRun run = new() { Trouble = static _ => Silence };
        Open(run);
        run.Play(0.9);
        Assert.Empty(_taken);
        run.Play(0.2);
        Assert.Equal(["Default " + BuiltIn], _taken);
        run.Trouble = static _ => null;
        run.Play(60);
        Assert.StartsWith("Downloaded {", _taken[1]);
        Assert.Equal(2, _taken.Count);
    }

    [Fact]
    public void What_was_saved_takes_effect_at_once_and_is_not_sent_again()
    {
        using PublisherRun run = new();
        Open(run);
        run.Play(1);
        _taken.Clear();
        run.Open();
        run.Trouble = static _ => Silence;
        Open(run);
        Assert.StartsWith("Saved {", Assert.Single(_taken));
        run.Trouble = static _ => null;
        run.Play(60);
        Assert.Single(_taken);
        Assert.Equal(ConfigLoadType.Reuse, run.Root.AppKnowledge.ConfigLoadType);
    }

    [Fact]
    public void What_nobody_can_read_changes_nothing_and_is_not_kept()
    {
        using PublisherRun run = new() { Trouble = static request => IsFor(request, "config") ? new() { Content = new StringContent("<html>") } : null };
        for (int start = 0; start < 2; start++)
        {
            Open(run);
            run.Play(5);
            Assert.Equal(["Default " + BuiltIn], _taken);
            _taken.Clear();
            run.Open();
        }
    }

    [Fact]
    public void The_publisher_hears_which_configuration_and_which_tests_are_in_effect()
    {
        string tests = Convert.ToBase64String(Encoding.UTF8.GetBytes("""{"ab_tests": [{"element_id": "x", "element_version": "2"}, {"element_id": "y"}]}"""));
        using PublisherRun run = new();
        run.Trouble = request => IsFor(request, "config")
            ? new() { Content = new StringContent($$"""{"calver": "25_00000000-AAAA-0000-0000-000000000000_ab_{{tests}}", "blocks": []}""") }
            : null;
        Open(run);
        run.Play(20);
        JsonElement[] told = [.. run.Server.Events.Values];
        JsonElement config = told.Single(static one => one.GetProperty("event_name").GetString() == "config");
        // Of the built-in blocks without any blanks.
        Assert.Equal(("downloaded", "D0B5548CDF76286205999AB1168335B9"),
            (config.GetProperty("config_type").GetString(), config.GetProperty("default_blocks_hash").GetString()));
        Assert.Equal(["x", "y"],
            told.Where(static one => one.GetProperty("event_name").GetString() == "ab_test").Select(static one => one.GetProperty("element_id").GetString()));
    }

    [Fact]
    public void A_version_that_is_too_old_counts_now_or_if_told_late_once_at_the_next_start()
    {
        using PublisherRun run = new();
        Assert.False(IsTooOld(run));
        run.Server.NewestVersion = "99";
        Assert.True(IsTooOld(run));
        run.Trouble = static _ => new() { Content = new StringContent("undefined bundle id") };
        Assert.False(IsTooOld(run));
        run.Trouble = static _ => null;
        run.Server.NewestVersion = Utils.GetAppVersionName();
        Assert.False(IsTooOld(run));
        run.Server.NewestVersion = "99";
        run.Delay = 1.5;
        Assert.False(IsTooOld(run));
        run.Until(static () => Preferences.Has("version-too-old"));
        run.Open();
        run.Trouble = static _ => Silence;
        Assert.Equal((true, false), (IsTooOld(run), IsTooOld(run)));
    }

    /// <param name="kept">What he said at an earlier start.</param>
    /// <param name="answer">What he says now; null for nothing.</param>
    /// <param name="expected">The names under which videos are sold from then on.</param>
    [Theory]
    [InlineData(null, "0123456789abcdef true", "0123456789abcdef")]
    [InlineData(null, "0123456789abcde true", "")]
    [InlineData(null, null, "")]
    [InlineData("0123456789abcdef true", "fedcba9876543210 true", "0123456789abcdef")]
    [InlineData("0123456789abcdef false", "fedcba9876543210 false", "fedcba9876543210")]
    [InlineData("0123456789abcdef false", null, "0123456789abcdef")]
    public void The_publisher_chooses_how_videos_are_sold(string? kept, string? answer, string expected)
    {
        using PublisherRun run = new();
        Ads ads = new();
        Mediation.Client = ads;
        Mediation.Initialize().Forget();
        if (kept != null) Preferences.SetText("config", $$"""{"ad_unit":"{{kept.Split(' ')[0]}}","exists":{{kept.Split(' ')[1]}},"request_id":"1"}""");
        if (answer == null) run.Trouble = static _ => new(System.Net.HttpStatusCode.NotFound);
        else run.Server.AdUnit = (answer.Split(' ')[0], answer.EndsWith("true", StringComparison.Ordinal));
        Segmentation.Setup(run.Root).Forget();
        run.Play(5);
        Assert.Equal(expected, string.Join(' ', ads.Units));
        Assert.Equal(kept != null || answer != null, Preferences.Has("config"));
    }

    private static bool IsTooOld(PublisherRun run)
    {
        double end = FrameTime.RealSeconds + 1;
        Task<bool> answer = ForceAppUpdater.Validate(run.Root, () => FrameTime.RealSeconds >= end);
        run.Play(1.2);
        return answer.IsCompleted ? answer.Result : throw new TimeoutException();
    }

    private static bool IsFor(HttpRequestMessage request, string end) => request.RequestUri!.AbsolutePath.EndsWith("/" + end, StringComparison.Ordinal);

    private void Open(PublisherRun run)
    {
        run.Root.OnConfigLoaded = (text, type) =>
        {
            using JsonDocument _ = JsonDocument.Parse(text);
            _taken.Add($"{type} {text}");
        };
        run.Root.Start(BuiltIn).Forget();
        run.Root.RequestConfig().Forget();
    }
}
