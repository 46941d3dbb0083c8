using System.Net;
using System.Text.Json;
using Engine;
using Selvane.Sdk;

namespace Game.Tests.Live;

/// <summary>Nothing gets lost on the way to the publisher, and nothing comes twice.</summary>
public sealed class PublisherSendingTests
{
    private static readonly HttpResponseMessage Silence = new(0);

    [Fact]
    public void What_happens_before_there_is_a_publisher_arrives_later_and_once()
    {
        using PublisherRun run = new() { Trouble = static _ => Silence };
        run.Start();
        run.Root.TrackLevel("Seven", 7, levelEnd: true);
        run.Play(20);
        Assert.True(run.Root.IsInitialized);
        run.Open();
        run.Trouble = static _ => null;
        run.Start();
        run.Play(10);
        Assert.Equal(["heart_beat", "install", "level"], run.Names.Order());
        run.Open();
        run.Start();
        run.Play(10);
        Assert.Equal(["heart_beat", "heart_beat", "install", "level"], run.Names.Order());
    }

    [Fact]
    public void A_publisher_who_comes_back_is_found_while_the_game_runs()
    {
        using PublisherRun run = new() { Trouble = static _ => Silence };
        run.Start();
        run.Play(30);
        run.Trouble = static _ => null;
        run.Play(60);
        Assert.Contains("install", run.Names);
        Assert.Equal("1", run.Root.AppKnowledge.NodeId);
    }

    [Fact]
    public void Who_fails_is_asked_for_less_later_and_at_the_other_address()
    {
        using PublisherRun run = new();
        run.Start();
        run.Play(10);
        run.Asked.Clear();
        Tell(run, 120);
        run.Trouble = static _ => new(HttpStatusCode.InternalServerError);
        run.Play(120);
        run.Trouble = static _ => null;
        run.Play(120);
        // Heartbeats come each minute and wait for nobody.
        (string, int)[] sent = [.. run.Asked.Where(static asked => asked.Address.AbsolutePath.EndsWith("events"))
            .Select(static asked => (asked.Address.Host, JsonDocument.Parse(asked.Text).RootElement.GetArrayLength()))];
        Assert.Equal(("first", 100), sent[0]);
        Assert.Equal([("second", 50)], sent[1..^3].Distinct());
        Assert.InRange(sent.Length, 5, 10);
        Assert.Equal(120, run.Names.Count(static name => name == "custom"));
    }

    [Fact]
    public void What_the_publisher_calls_invalid_never_comes_again()
    {
        using PublisherRun run = new();
        run.Start();
        run.Play(10);
        Tell(run, 3);
        string[] uuids = [.. run.Root.Waiting.Select(static data => data.UUID)];
        run.Trouble = request => request.RequestUri!.AbsolutePath.EndsWith("events")
            ? new(HttpStatusCode.BadRequest) { Content = new StringContent($$"""Sorry: {"detail": "old", "event_uuids": ["{{uuids[1]}}"]}""") }
            : null;
        run.Play(6);
        run.Trouble = static _ => null;
        run.Play(60);
        Assert.Equal((true, false, true),
            (run.Server.Events.ContainsKey(uuids[0]), run.Server.Events.ContainsKey(uuids[1]), run.Server.Events.ContainsKey(uuids[2])));
        Assert.Equal(1, run.Server.Events[uuids[0]].GetProperty("attempt_number").GetInt32());
    }

    /// <param name="minutes">From the purchase to the next start.</param>
    /// <param name="isKnown">The publisher got it, though he had not said so.</param>
    [Theory]
    [InlineData(8, true, 1, 0)]
    [InlineData(8, false, 1, 1)]
    [InlineData(3, true, 0, 0)]
    public void A_purchase_is_confirmed_at_the_next_start(int minutes, bool isKnown, int questions, int sentAgain)
    {
        using PublisherRun run = new();
        run.Start();
        run.Play(10);
        run.Root.TrackPurchase("EUR", 4.99m, "gems", "gems", "1", null, "shop", EventPlacementType.Main, null);
        string uuid = run.Root.Waiting.Single(static data => data.Name == "purchase").UUID;
        run.Play(10);
        Assert.Contains("purchase", run.Names);
        if (!isKnown) run.Server.Forget(uuid);
        WallClock.UtcNow += TimeSpan.FromMinutes(minutes);
        run.Open();
        run.Start();
        run.Play(20);
        Assert.Equal(questions, run.AskedFor("confirmation").Count(text => text.Contains(uuid)));
        Assert.Equal(sentAgain, run.AskedFor("events").Count(text => text.Contains(uuid)));
        PublisherRun.Write();
        Assert.Equal(minutes < 7 || !isKnown, File.ReadAllText(Path.Combine(Files.Persistent, "confirmation.json")).Contains(uuid));
    }

    [Fact]
    public void A_month_without_the_publisher_costs_nothing()
    {
        using PublisherRun run = new() { Trouble = static _ => Silence };
        run.Start();
        run.Root.TrackPurchase("EUR", 4.99m, "gems", "gems", "1", null, "shop", EventPlacementType.Main, null);
        for (int day = 0; day < 30; day++)
        {
            run.Play(TimeSpan.SecondsPerDay, step: 3600);
            Tell(run, 50, day);
        }
        Assert.Equal(1000, run.Root.Waiting.Count);
        Assert.Equal(["heart_beat", "install", "purchase"], run.Root.Waiting.Select(static data => data.Name).Where(static name => name != "custom").Order());
        // The newest of the others.
        Assert.Equal(10, run.Root.Waiting.Min(static data => data.GetValueOrDefault("number")));
        PublisherRun.Write();
        Assert.InRange(new FileInfo(Path.Combine(Files.Persistent, "_eventStash")).Length, 1, 1_000_000);
        WallClock.UtcNow += TimeSpan.FromDays(14);
        run.Open();
        Assert.Empty(run.Root.Waiting);
    }

    [Fact]
    public void Without_an_address_there_are_no_events_and_no_questions()
    {
        using PublisherRun run = new();
        run.Open(new());
        run.Start();
        Tell(run, 10);
        run.Play(120);
        PublisherRun.Write();
        Assert.Empty(run.Asked);
        Assert.Empty(run.Root.Waiting);
        Assert.False(File.Exists(Path.Combine(Files.Persistent, "_eventStash")));
    }

    [Fact]
    public void Before_the_terms_are_accepted_only_the_configuration_is_asked_for_and_without_ids()
    {
        using PublisherRun run = new(isAccepted: false);
        run.Start();
        run.Root.RequestConfig().Forget();
        Tell(run, 1);
        run.Play(10);
        Uri question = Assert.Single(run.Asked).Address;
        Assert.EndsWith("/config", question.AbsolutePath);
        Assert.Equal("app_id bundle_version platform", string.Join(' ', question.Query.Split('?', '&')[1..].Select(static part => part.Split('=')[0])));
        Terms.Settle();
        run.Play(10);
        Assert.Equal(["config", "custom", "heart_beat", "install"], run.Names.Order());
    }

    [Fact]
    public void Where_the_law_wants_an_agreement_nothing_is_kept_without_one()
    {
        using PublisherRun run = new();
        Tell(run, 1);
        Preferences.SetInt("IABTCF_gdprApplies", 1);
        run.Start();
        Tell(run, 1);
        run.Play(10);
        Assert.Empty(run.Root.Waiting);
        Assert.Empty(run.AskedFor("start"));
        Preferences.SetText("IABTCF_TCString", "answered");
        Preferences.SetText("IABTCF_PurposeConsents", "0000000000");
        run.Play(10);
        Assert.Empty(run.AskedFor("start"));
        Preferences.SetText("IABTCF_PurposeConsents", "1000000000");
        run.Play(10);
        Assert.Equal(["install"], run.Names);

        // Who takes it back is asked for no new session a day later.
        Preferences.SetText("IABTCF_PurposeConsents", "0000000000");
        run.Asked.Clear();
        run.SetFocus(false);
        WallClock.UtcNow += TimeSpan.FromDays(2);
        run.SetFocus(true);
        run.Play(10);
        Assert.Empty(run.AskedFor("start"));
    }

    [Fact]
    public void Hangs_are_noticed_again_after_a_stop()
    {
        using PublisherRun run = new();
        run.Start();
        run.Root.Stop();
        run.Start();
        // Without a frame.
        Assert.True(SpinWait.SpinUntil(static () => File.Exists(Path.Combine(Files.Persistent, "anr.json")), TimeSpan.FromSeconds(60)));
    }

    [Fact]
    public void A_hang_is_told_at_the_next_start_with_its_time()
    {
        using PublisherRun run = new();
        File.WriteAllText(Path.Combine(Files.Persistent, "anr.json"), """{"text": "asleep", "ram": 5, "scene": "game", "time": "2029-12-31T12:00:00Z"}""");
        run.Start();
        run.Play(10);
        JsonElement told = run.Server.Events.Values.Single(static told => told.GetProperty("event_name").GetString() == "custom");
        Assert.Equal(("anr", "asleep", new(2029, 12, 31, 12, 0, 0, TimeSpan.Zero)),
            (told.GetProperty("event_type").GetString(), told.GetProperty("anr_text").GetString(), told.GetProperty("generated_at").GetDateTimeOffset()));
        Assert.False(File.Exists(Path.Combine(Files.Persistent, "anr.json")));
    }

    [Fact]
    public void What_can_not_be_told_disturbs_nobody()
    {
        using PublisherRun run = new();
        run.Start();
        run.Root.TrackCurrencyGet("secret", EventPlacementType.Main, EventCurrencyType.Soft, "gold", double.NaN, 1);
        run.Root.TrackLevel("secret", 1, levelEnd: false, new Dictionary<string, object?> { ["level_name"] = 1 });
        run.Root.TrackCustomEvent("fine", new Dictionary<string, object?> { ["number"] = double.PositiveInfinity });
        run.Root.TrackCustomEvent("secret", new Dictionary<string, object?> { ["how"] = typeof(PublisherRun) });
        run.Play(10);
        Assert.Equal(["custom", "heart_beat", "install"], run.Names.Order());
        Assert.DoesNotContain(Log.Lines, static line => line.Text.Contains("secret", StringComparison.Ordinal));
    }

    private static void Tell(PublisherRun run, int count, int number = 0)
    {
        for (int i = 0; i < count; i++) run.Root.TrackCustomEvent("example", new Dictionary<string, object?> { ["number"] = number });
    }
}
