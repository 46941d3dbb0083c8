using Engine;

namespace Game.Tests.Live;

/// <summary>Nothing gets lost on the way to the publisher, and nothing comes twice.</summary>
public sealed class PublisherSendingTests
{
    private static readonly HttpResponseMessage Silence = new(0);

    [Fact]
    public void What_happens_before_there_is_a_publisher_arrives_later_and_once()
    {
        using PublisherRun run = new() { Trouble = static _ => Silence };
        run.Root.Start("{}").Forget();
        run.Root.TrackLevel("Seven", 7, levelEnd: true);
        run.Play(20);
        Assert.True(run.Root.IsInitialized);
        run.Open();
        run.Trouble = static _ => null;
        run.Root.Start("{}").Forget();
        run.Play(10);
        Assert.Equal(["heart_beat", "install", "level"], run.Names.Order());
        run.Open();
        run.Root.Start("{}").Forget();
        run.Play(10);
        Assert.Equal(["heart_beat", "heart_beat", "install", "level"], run.Names.Order());
    }

    [Fact]
    public void A_publisher_who_comes_back_is_found_while_the_game_runs()
    {
        using PublisherRun run = new() { Trouble = static _ => Silence };
        run.Root.Start("{}").Forget();
        run.Play(30);
        run.Trouble = static _ => null;
        run.Play(60);
        Assert.Contains("install", run.Names);
        Assert.Equal("1", run.Root.AppKnowledge.NodeId);
    }
}
