/*
 * Runs components that are wired together in authored scenes and checks the state at the end of
 * each chain. Every test opens a GameRun, loads a scene, and then drives it through component
 * properties or by advancing frames. Two scenes are loaded by name only, one is put into the
 * content folder by its test, and one comes from the Content constant. Results are read from
 * object activity, child counts and the opacity of pages rather than from the components' inner
 * state.
 */
using Engine;
using OstrelExtra;
using OstrelExtra.UI;

namespace Game.Tests.Library;

/// <summary>The components as designers write them.</summary>
public class AuthoredSceneTests
{
    /// <summary>
    /// The wiring forms one chain: the truck passing the gate sets chest to 1, which activates
    /// green and passes the 1 on to count; count then meets its condition of at least 1 and has the
    /// spawner make three lamps.
    /// </summary>
    private const string Content = """
        <Assets>
          <Scene id="court">
            <Object id="gate" position="3 0 0"/>
            <Object id="truck">
              <PositionPassingTrigger reference="gate" radius="2" onPassing="chest.SetEnum_Int(1)"/>
              <TransformFollower target="gate" time="1" position="true" updateType="Normal|Late"/>
            </Object>
            <Object id="lights">
              <EnumTrigger id="chest" mode="SetBool" onEnum="count.OnValue($value)">
                <entries><Entry value="0" target="red.Active"/><Entry value="1" target="green.Active"/></entries>
              </EnumTrigger>
              <NumberCompareTrigger id="count" comparison="GEqual" compareAgainst="1" onNewlyMeet="spawner.Spawn(3)"/>
              <Object id="red"/>
              <Object id="green"/>
            </Object>
            <Object id="worker"><StateAnimator states="moves"/><AnimationStateRandomizer valueRange="2 4"/></Object>
            <Object id="lamps"><SimpleSpawner id="spawner" prefab="lamp"/></Object>
          </Scene>
          <Object id="lamp"/>
          <StateSet id="moves"><State clip="rest"/></StateSet>
          <Clip id="rest" length="1" loop="true"/>
        </Assets>
        """;

    [Fact]
    public void Pages_come_one_after_the_other_and_may_join_or_leave()
    {
        using GameRun run = new();
        Scene scene = Scenes.Load("page-group")!;
        run.Frame(0.1);
        UIPagingGroup manual = scene.Roots[0].GetInChildren<UIPagingGroup>()!;
        UIPagingContent[] pages = [.. manual.contentContainer.GetAllInChildren<UIPagingContent>()];
        Assert.Equal((0, true, false, true), (Shown(), manual.IsFirstPage, manual.IsLastPage, manual.ShouldShowArrowPaging));
        manual.OnNextClicked();
        // Page 2 joins while the group is already in use, and the next click must stop there; once
        // it has left again, the next click must reach page 3 as the last one.
        pages[2].ActiveInGroup = true;
        manual.OnNextClicked();
        Assert.Equal(2, Shown());
        pages[2].ActiveInGroup = false;
        manual.OnNextClicked();
        Assert.Equal((3, true), (Shown(), manual.IsLastPage));
        manual.CurrentPageId = 1;
        manual.CurrentPageId = 3;
        // The id 3 is not taken, so the page set just before stays. An index in the pages array is
        // therefore no substitute for a CurrentPageId.
        Assert.Equal(1, Shown());
        manual.Object.Active = false;
        Assert.Equal(-1, Shown());

        // A page counts as shown only when it is fully opaque and also blocks hits, so a
        // half-faded page does not count; with none shown the result is -1.
        int Shown() => Array.FindIndex(pages, static page => page.Get<UiGroup>() is { Opacity: 1, BlocksHits: true });
    }

    [Fact]
    public void Something_is_there_while_others_are()
    {
        using GameRun run = new();
        SceneObject screen = Scenes.Load("combiners")!.Roots[0];
        run.Frame(0.1);
        FixedBoolsCombiner keys = screen.GetInChildren<FixedBoolsCombiner>()!;
        // The follower's own object starts inactive, so the search would miss it without
        // includeInactive.
        SceneObject words = screen.GetInChildren<ActivenessFollower>(includeInactive: true)!.Object;
        Assert.False(words.Active);
        keys.Value0 = keys.Value1 = true;
        Assert.True(words.Active);
        keys.Value0 = false;
        Assert.False(words.Active);
    }

    [Fact]
    public void Several_values_become_one()
    {
        using GameRun run = new();
        // Index 1 is entered twice in keys on purpose, and a has a default of -0.5, so that the
        // first product is negative before a is ever set.
        ContentFolder.Put("test.xml", """
            <Scene id="gate"><Object>
              <FixedBoolsCombiner id="keys" onCombine="open.Active = $value" onCombineInvert="shut.Active = $value">
                <entries><CombinerEntry index="0" id="a1"/><CombinerEntry index="1" id="a2"/><CombinerEntry index="1" id="a2" defaultValue="1"/></entries>
              </FixedBoolsCombiner>
              <FixedNumbersCombiner id="sum" formula="a*b" onValueInt="count.OnValue($value)" onValueBool="any.Active = $value">
                <entries><CombinerEntry index="0" id="a" defaultValue="-0.5"/><CombinerEntry index="1" id="b"/></entries>
              </FixedNumbersCombiner>
              <NumberCompareTrigger id="count" comparison="Equal" compareAgainst="2" onMeet="two.Active = true"/>
              <BoolsCombiner id="either" combine="OR" targets="open.Active; open.Name; shut.Active"/>
              </Object>
              <Object id="open"/><Object id="shut"/><Object id="any"/><Object id="two" active="false"/>
            </Scene>
            """);
        Scene scene = Scenes.Load("gate")!;
        SceneObject gate = scene.Roots[0];
        (FixedBoolsCombiner keys, FixedNumbersCombiner sum, BoolsCombiner either) =
            (gate.Get<FixedBoolsCombiner>()!, gate.Get<FixedNumbersCombiner>()!, gate.Get<BoolsCombiner>()!);
        keys.Value0 = true;
        // Only one of the two keys is true, so open goes off and shut, fed by the inverted event,
        // goes on; that alone satisfies the OR.
        Assert.Equal((false, true, true), (Is("open"), Is("shut"), either.IsTrue));
        keys.Value1 = true;
        // No entry has index 3, so this false must not spoil the result of the two keys that are
        // true.
        keys.Value3 = false;
        Assert.Equal((true, false), (Is("open"), Is("shut")));
        sum.Value1 = 1;
        // The product is -0.5 * 1 = -0.5, which must come out as false even though it is not zero.
        Assert.False(Is("any"));
        sum.Value0 = 2.7;
        // Now 2.7 * 1 = 2.7 counts as true, and as an integer it is cut to 2, which count compares
        // for equality; rounding to 3 would leave two inactive.
        Assert.Equal((true, true), (Is("any"), Is("two")));

        bool Is(string id) => scene.Roots.First(root => root.Name == id).Active;
    }

    [Fact]
    public void One_thing_leads_to_another()
    {
        using GameRun run = new();
        Scene yard = OpenScene.Load(Content, "court");
        SceneObject truck = yard.Roots[1], lights = yard.Roots[2], worker = yard.Roots[3], lamps = yard.Roots[4];
        truck.Transform.Position = new(1.5f, 0, 0);
        // The follower targets the gate's position and would interfere with the steps made by hand
        // below.
        truck.Get<TransformFollower>()!.Enabled = false;
        Assert.Empty(lamps.Transform.Children);
        // Twenty steps of 0.2 take the truck from x 1.5 to 5.5, past the gate at 3 between the
        // seventh and the eighth. A frame must run after each step so that the trigger can see the
        // movement.
        for (int i = 0; i < 20; i++)
        {
            truck.Transform.Position += new Vector3(0.2f, 0, 0);
            run.Frame(0.1);
        }
        Assert.Equal((false, true), (lights.Find("red")!.Active, lights.Find("green")!.Active));
        // Many frames follow the passing, so exactly three lamps also shows that the spawner was
        // called once.
        Assert.Equal(3, lamps.Transform.Children.Count);
        // The range 2 to 4 includes both ends and yields whole numbers.
        Assert.Contains(worker.Get<StateAnimator>()!.GetParameter("rnd"), new float?[] { 2, 3, 4 });
        Assert.Empty(Log.Lines);
        // The run must be over before leaks can be looked for. The using declaration disposes it a
        // second time at the end, which Dispose has to tolerate.
        run.Dispose();
        Assert.Empty(StaticLeaks.Found);
    }
}
