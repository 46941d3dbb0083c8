/*
 * Puts two files into the content folder, loads the scene from one of them and plays it for a
 * little over half a second, then checks what the parts made of it together. The orders given to
 * the YardView travel through its chain to the list and the spawner, which copies the card
 * template for each of them. Meanwhile the worker's animator plays a clip that turns an arm and
 * raises an event. Everything is checked in one test, because the point is that the pieces work
 * side by side.
 */
namespace Engine.Tests.Markup;

/// <summary>A file with a scene, a template, states and a clip, as games have hundreds.</summary>
public class WholeFileTests : MarkupFixture
{
    /// <summary>
    /// Stored as figures.xml, the name by which the scene refers to its models. The joint names
    /// "body" and "arm" are also used as a path by the Add and the clip's track in the scene file,
    /// so they must change together.
    /// </summary>
    private const string Figures = """
        <Assets>
          <Model id="worker"><Joint name="body" at="0 0.44 0"><Box size="0.6 0.6 0.42"/><Joint name="arm" at="0.39 0.52 0"><Box/></Joint></Joint></Model>
          <Model id="axe"><Box/></Model>
        </Assets>
        """;

    /// <summary>
    /// The elements point at each other by id, also ahead of their place: the spawner's prefab
    /// "order" is a component on the card, which stands after the scene. The test relies on many of
    /// the numbers here, such as the card's height, the spacing and the insets.
    /// </summary>
    private const string Yard = """
        <Assets>
          <Scene id="court">
            <Object position="-74 108 -74" rotation="46 45 0"><SceneCamera halfHeight="40"/></Object>
            <Object id="worker">
              <SceneModel model="@figures#worker"/>
              <StateAnimator states="moves"/>
              <AnimationClipEventTeller/>               <!-- its OnString is called by the clip -->
              <Add at="body/arm"><Object id="axe" position="0 -1.1 0"><SceneModel model="@figures#axe"/></Object></Add>      <!-- on a joint -->
            </Object>
            <Rect id="screen">
              <UiCanvas/>
              <YardView id="view">
                <chains><ViewChain dataPath="Data.Orders" target="list" refreshFlag="4"/></chains>
              </YardView>
              <Rect id="frame" anchors="0 0 1 0.45" inset="24 24 24 0">
                <UiShape style="sheet"/>
                <UiMask/>
                <UiScroll viewport="frame" content="rows" horizontal="false"/>
                <ViewToSmartSpawner id="list" smartSpawner="spawner"/>
                <SmartListSpawner id="spawner" generalHandlers="maker" targetProviders="maker" spawnHandlers="maker"/>
                <CommonSpawnerModule id="maker" prefab="order" parent="rows"/>
                <Rect id="rows" anchors="0 1 1 1" pivot="0.5 1">
                  <UiColumn spacing="16" align="Top"/>
                  <UiFitter height="Preferred"/>
                </Rect>
              </Rect>
            </Rect>
          </Scene>

          <Rect id="card" size="932 240">               <!-- outside a scene: a template -->
            <UiShape style="card"/>
            <SaleView id="order"/>                     <!-- what the list copies and sets up -->
            <Rect id="head" anchors="0 1 1 1" pivot="0.5 1" position="0 -16" size="-48 72">
              <Rect anchors="0 0.5" pivot="0 0.5" size="560 72">
                <UiLabel style="title" text="{order.OrderProductName}"/>
              </Rect>
              <Rect anchors="1 0.5" pivot="1 0.5" size="300 72">
                <UiLabel style="number" align="Right" text="{order.TotalValue, as=Money}"/>
              </Rect>
            </Rect>
            <Rect id="accept" anchors="0.5 0" pivot="0.5 0" position="0 24" size="490 92">
              <UiShape style="primary"/>
              <UiButton click="order.OnAcceptPressed"/>
              <Rect anchors="0 0 1 1"><UiLabel style="button" align="Middle" edge="LeafLip" text="~Order/Accept"/></Rect>
            </Rect>
          </Rect>

          <StateSet id="moves"><State clip="chop" speedBy="chopSpeedMult"/></StateSet>
          <Clip id="chop" length="1" loop="true">
            <Event at="0.5" call="OnString" value="chop"/>
            <Track at="body/arm" field="rotation">0 0 0 0; 0.5 -90 0 0; 1 0 0 0</Track>
          </Clip>
        </Assets>
        """;

    [Fact]
    public void A_scene_lives_as_its_file_says()
    {
        ContentFolder.Put("figures.xml", Figures);
        ContentFolder.Put("court.xml", Yard);
        // Both files have to be in the folder by now, since loading the scene follows its
        // references to the figures.
        Scene scene = Scenes.Load("court")!;
        // The camera object has no id, so its name is empty.
        Assert.Equal(["", "worker", "screen"], scene.Roots.Select(r => r.Name));

        SceneObject frame = scene.Roots[2].Find("frame")!, rows = frame.Find("rows")!;
        // The second order leaves out its value and so must show as "0$".
        scene.Roots[2].Get<YardView>()!.Setup(new() { Orders = [new() { OrderProductName = "Planks", TotalValue = 12 },
            new() { OrderProductName = "Beams" }] });
        // 0.6 seconds pass the event at 0.5 once and end before the clip of one second comes round
        // again. They also leave the list time to spawn its cards.
        Run.Play(0.6, 0.01);

        // Each card gives three labels in tree order: product, value and button. The text
        // "~Order/Accept" comes out here as its key in square brackets.
        Assert.Equal(["Planks", "12$", "[Order/Accept]", "Beams", "0$", "[Order/Accept]"],
            rows.GetAllInChildren<UiLabel>().Select(l => l.Text));
        // Two cards of 240 and one gap of 16 make 496, to which the fitter has to stretch the
        // rows.
        Assert.Equal(240 * 2 + 16, rows.UiRect!.Size.Y);
        // The frame is as wide as the screen less 24 on either side. Its height is 0.45 of the
        // screen, rounded, less the single vertical inset of 24.
        Assert.Equal(new Vector2(Screen.Size.X / Screen.Scale - 48, MathF.Round(Screen.Size.Y / Screen.Scale * 0.45f) - 24),
            frame.UiRect!.Size);

        rows.GetAllInChildren<UiButton>()[1].Click.Invoke();
        // Only the second card was pressed, so its button must be wired to its own order and not
        // to the template's or the first one's.
        Assert.Equal([0, 1], rows.GetAllInChildren<SaleView>().Select(v => v.Accepted));

        SceneObject worker = scene.Roots[1], axe = worker.Find("body/arm/axe")!;
        Assert.Equal("chop", worker.Get<AnimationClipEventTeller>()!.Heard);
        Assert.Equal(-1.1f, axe.Transform.LocalPosition.Y);
        Assert.NotNull(axe.Get<SceneMesh>());
        // At about 0.6 the arm is on its way back from -90 to 0, near -72, which reads as about
        // 288 in angles from 0 to 360.
        Assert.True(worker.Find("body/arm")!.Transform.LocalEulerAngles.X > 180);
    }
}
