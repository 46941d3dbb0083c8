using Engine;
using EventButton;
using GameEvent_2024;
using GameFrameworkV1.Compositions.Values;
using OstrelExtra;
using Varrow;

namespace Game.Tests.Screens;

public class EventLadderTests
{
    [Fact]
    public void Another_event_has_a_look_words_and_prizes_of_its_own()
    {
        using GameRun run = new();
        Scenes.Load("second-event");
        run.Play(2, 0.05);
        EventStage stage = Scenes.FindComponents<EventStage>().Single();
        stage.Open();
        run.Frame(0.05);
        Assert.Superset(new HashSet<string> { "COME IN", "Carvers with warm fingers" }, Texts());
        stage.Join();
        stage.Earn();
        run.Play(2, 0.05);
        Assert.Superset(new HashSet<string> { "Snow fair", "Skates on!", "Catch the first flake" }, Texts());
        MilestoneDisplayDataView[] prizes = [.. PopupController.Top!.Object.GetAllInChildren<MilestoneDisplayDataView>()];
        Assert.Equal((6, 1), (prizes.Length, prizes.Count(static prize => prize.Data!.IsReached)));
        // Four prizes make a row; the other two look better.
        Assert.Equal([4, 5], stage.ladder.Object.GetAllInChildren<MilestoneDisplayDataView>()
            .Where(static prize => prize.Object.GetAllInChildren<UiImage>().Any(static image => image.Sprite == Assets.Load<Sprite>("icons#star"))).Select(static prize => prize.Data!.Index));

        static HashSet<string> Texts() => [.. PopupController.Top!.Object.GetAllInChildren<UiLabel>().Select(static label => label.Text)];
    }

    [Fact]
    public void Another_event_ends_in_a_place_and_with_words_of_its_own()
    {
        using GameRun run = new();
        Scenes.Load("second-event");
        run.Play(2, 0.05);
        EventStage stage = Scenes.FindComponents<EventStage>().Single();
        stage.Join();
        stage.gameEvent.SetServerData(new(EventBench.Answer(stage.gameEvent, "stage", -1, namesPrizes: false)));
        stage.Open();
        run.Play(3, 0.05);
        EventEndView end = PopupController.Top!.Object.GetAllInChildren<EventEndView>().Single();
        Assert.Equal(("Bring mittens.", "places/clearing#party"), (end.Comment, PopupController.Top.Object.GetAllInChildren<FarPlace>().Single().place.Address));
    }

    [Fact]
    public void A_lesson_speaks_of_the_first_event_and_the_poster_comes_to_whoever_has_followed_it_and_stays_away()
    {
        using GameRun run = new();
        Scenes.Load("second-event");
        Assets.Load<GameEventNoticeManager>("game/universe/event-screen#invitations")!.cooldownDuration = 0;
        run.Play(8, 0.05);
        TutorialStep lesson = Scenes.FindComponent<EventStage>()!.lesson;
        Assert.Equal((true, false), (lesson.IsShowing, IsInvited()));
        lesson.phases[0].Complete();
        run.Play(6, 0.05);
        Assert.Equal((false, true), (lesson.IsShowing, IsInvited()));

        static bool IsInvited() => PopupQueuer.Instance.HasQueuedAny(static entry => entry.type == typeof(EventPopup_2024));
    }

    [Fact]
    public void Prizes_are_reached_or_missed_and_a_late_answer_has_a_ladder_of_its_own()
    {
        using GameRun run = new();
        Scenes.Load("event-ladder");
        EventBench bench = Scenes.FindComponents<EventBench>().Single();
        MilestoneListView ladder = bench.ladder;
        for (int i = 0; i < 100 && ladder.Data == null; i++) run.Frame(0.05);
        Assert.Equal((8, 3, 3), (ladder.Data!.Count, Count(static rung => rung.IsReached), ladder.Data.Single(static rung => rung.IsNext).Index));
        Assert.Equal((null, ladder.Data[1].MilestoneConfig), (ladder.Data[0].PrevMile, ladder.Data[0].NextMile));
        Assert.Equal((true, false), (ladder.Data[^1].IsLastMile, ladder.Data[^2].IsLastMile));
        Assert.Equal(0, Count(static rung => rung.ShouldTurnGrey));

        // Of two templates the second stays, as large as its place.
        run.Frame(0.05);
        Transform shown = Assert.Single(Scenes.FindComponents<PrefabBindingSpawner>().Single().Transform.Children);
        Assert.Equal(180f / 140, shown.LocalScale.X, 0.001f);

        bench.Earn();
        bench.End();
        Assert.Equal((4, 4, 0), (Count(static rung => rung.IsReached), Count(static rung => rung.ShouldTurnGrey), Count(static rung => rung.IsNext)));

        // One after another, and only what is reached.
        bench.Collect();
        run.Frame(0.1);
        Assert.Equal([0], Collected());
        for (double seconds = 0; bench.animator.IsPlaying; seconds += 0.1)
        {
            Assert.InRange(seconds, 0, 11);
            run.Frame(0.1);
        }
        Assert.Equal([0, 1, 2, 3], Collected());
        Assert.Empty(bench.animator.Transform.Children);

        // Whoever joins rolls for free.
        VariableBoolCSO_Saveless isFree = (VariableBoolCSO_Saveless)Scenes.FindComponent<EventButtonCSOView>()!.Data!.HasFreeDiceCSO!;
        isFree.FlipCurrentValue();
        bench.Begin();
        Assert.True(isFree.Value);
        // 9000 are enough for 1000, 2000, 4000 and 8000.
        bench.PayLate();
        Assert.Equal((4, 4), (Count(static rung => rung.IsReached), Count(static rung => rung.ShouldTurnGrey)));

        IEnumerable<int> Collected() => ladder.Data.Where(static rung => rung.IsCollected).Select(static rung => rung.Index);

        int Count(Func<MilestoneDisplayData, bool> wanted) => ladder.Data.Count(wanted);
    }
}
