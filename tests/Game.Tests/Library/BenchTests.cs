/*
 * Loads bench scenes, drives them with pointer input and checks what a player would then see. Each
 * test gets its run from Open, which also hands out a lookup by id, and disposes it through using.
 * Wait plays frames of a fixed length, so clicks and drags get time to act before the checks.
 */
using Drawing;
using Engine;

namespace Game.Tests.Library;

/// <summary>What a newcomer touches on the benches does what its hint says.</summary>
public class BenchTests
{
    private const double Step = 1 / 60.0;

    [Fact]
    public void Goods_come_into_sight_when_called_for()
    {
        using GameRun run = Open("layout", out Func<string, SceneObject> find);
        Assert.Equal((true, false), (IsSeen("callTruck"), IsSeen("callTrophy")));
        RawInput.Click(find("callTrophy"));
        Wait(run, 1);
        Assert.Equal((false, true), (IsSeen("callTruck"), IsSeen("callTrophy")));

        bool IsSeen(string caller) => KZRA.Core.TransformExtensions.FindDeep(find(caller).Transform, "seen")!.Object.Active;
    }

    [Fact]
    public void The_note_stays_where_it_was_dragged_until_a_press_beside_it()
    {
        using GameRun run = Open("layout", out Func<string, SceneObject> find);
        UiRect note = find("note").UiRect!;
        Vector2 home = note.AnchoredPosition, size = note.Size;
        Drag(note, new(-120, 40));
        Assert.Equal(new Vector2(-120, 40), note.AnchoredPosition - home);
        Drag(find("corner").UiRect!, new(90, -45));
        // Pulling the corner by (90, -45) adds 90 to the width and 45 to the height, so a downward
        // pull makes the note taller.
        Assert.Equal(new Vector2(90, 45), note.Size - size);

        Vector2 left = note.AnchoredPosition;
        find("note").Active = false;
        // The position is spoiled while the note is inactive, so the dragged place can return only
        // if activation restores it.
        note.AnchoredPosition = Vector2.Zero;
        find("note").Active = true;
        Assert.Equal(left, note.AnchoredPosition);

        RawInput.Click(find("shelf"));
        Wait(run, 0.1);
        Assert.Equal((home, size), (note.AnchoredPosition, note.Size));

        void Drag(UiRect what, Vector2 way)
        {
            Vector2 from = what.PointToScreen(what.Rect.Center);
            RawInput.Press(0, from);
            Wait(run, Step);
            // The way is split into five moves with a frame after each, so (-120, 40) goes in
            // steps of (-24, 8) and the last lands on the full distance.
            for (int i = 1; i <= 5; i++)
            {
                RawInput.Move(0, from + way * (i / 5f));
                Wait(run, Step);
            }
            RawInput.Lift(0);
            Wait(run, Step);
        }
    }

    [Fact]
    public void Machines_that_run_stand_in_front()
    {
        using GameRun run = Open("switching", out Func<string, SceneObject> find);
        Assert.Equal("resaw debarker cantSaw sander", Order());
        RawInput.Click(find("sander"));
        Wait(run, 0.1);
        // The sander joins the resaw in front, while the two idle machines keep their order behind
        // them.
        Assert.Equal("resaw sander debarker cantSaw", Order());
        RawInput.Click(find("flip"));
        Wait(run, 0.1);
        Assert.Equal("debarker cantSaw resaw sander", Order());

        string Order() => string.Join(' ', find("line").Transform.Children.Select(static machine => machine.Object.Name));
    }

    [Fact]
    public void The_strongbox_opens_only_for_all_three_answers()
    {
        using GameRun run = Open("strongbox", out Func<string, SceneObject> find);
        find("dial").Get<UiSlider>()!.Value = 7;
        RawInput.Click(find("half"));
        Wait(run, 0.1);
        Assert.False(find("treasure").Active);
        find("answer").Get<UiInput>()!.Text = "pine";
        // Slider and text act at once, with no frame played between the change and the check.
        Assert.True(find("treasure").Active);
        find("dial").Get<UiSlider>()!.Value = 6;
        Assert.False(find("treasure").Active);
    }

    [Fact]
    public void A_trunk_in_the_way_tells_while_the_truck_drives_over_it()
    {
        using GameRun run = Open("wired-world", out _);
        SceneObject bump = Scenes.Active.Roots.First(static root => root.Name == "trunk").Transform.Children[0].Object;
        // Gives the truck at most 200 frames, about 3.3 seconds, to reach the trunk.
        for (int i = 0; i < 200 && !bump.Active; i++) run.Frame(Step);
        Assert.True(bump.Active);
        Wait(run, 2);
        Assert.False(bump.Active);
    }

    [Fact]
    public void Wares_are_chosen_and_sorted()
    {
        using GameRun run = Open("sorting", out Func<string, SceneObject> find);
        Assert.Equal("Beams Crate Logs Planks Table", Wares());
        Press("order-row", 1);
        Assert.Equal("Logs Planks Beams Crate Table", Wares());
        Press("order-row", 1);
        Press("kind-row", 1);
        // A second press on the same order button reverses the row to Table Crate Beams Planks
        // Logs, and the chosen kind then drops Table and Crate.
        Assert.Equal("Beams Planks Logs", Wares());

        void Press(string row, int index)
        {
            RawInput.Click(find(row).Transform.Children[index].Object);
            Wait(run, 0.1);
        }

        string Wares() => string.Join(' ', find("rows").GetAllInChildren<SmartSpawner.WareView>().Select(static view => view.Data!.name));
    }

    private static GameRun Open(string scene, out Func<string, SceneObject> find)
    {
        DrawingSide.Install();
        GameRun run = new();
        Screen.Resize(new(1080, 1920));
        Transform root = Scenes.Load(scene)!.Roots[0].Transform;
        // Searches below the first root only; an id that isn't there ends in an exception rather
        // than a null.
        find = id => KZRA.Core.TransformExtensions.FindDeep(root, id)!.Object;
        Wait(run, 0.2);
        return run;
    }

    private static void Wait(GameRun run, double seconds) => run.Play(seconds, Step);
}
