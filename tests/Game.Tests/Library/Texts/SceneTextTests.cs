using Engine;
using KZRA.Core;
using KZRA.Core.Reflection;

namespace Game.Tests.Library;

/// <summary>Flag triggers and text builders as content files wire them.</summary>
public sealed class SceneTextTests : IDisposable
{
    private const string Scene = """
        <Scene id="test">
          <Rect id="label">
            <UiLabel/>
            <TextBuilder_V2 id="builder">
              <parts>
                <PartConfig index="0" text="x{0}" isFormat="true" alters="ToUpper"/>
                <PartConfig index="2" color="#FF0000"/>
              </parts>
              <final text="[{0}]" isFormat="true"/>
            </TextBuilder_V2>
          </Rect>
          <Object id="hearer">
            <TestFlagTrigger id="trigger"/>
            <FlagTriggerEngineEvent id="event" features="SkipEnableFrame" onHeard="builder.Rebuild">
              <listener source="trigger" flags="6"/>
            </FlagTriggerEngineEvent>
            <Pointer target="label.Text" deep="label.Text.Length"/>
          </Object>
        </Scene>
        """;

    private readonly GameRun _run = new();
    private readonly Scene _scene;

    public SceneTextTests()
    {
        TypeCatalog.Add(typeof(SceneTextTests).Assembly);
        _scene = OpenScene.Load(Scene);
    }

    private T Find<T>() where T : class => _scene.Roots.Select(root => root.Get<T>()).First(found => found != null)!;

    [Fact]
    public void Parts_are_joined_shaped_and_written()
    {
        TextBuilder_V2 builder = Find<TextBuilder_V2>();
        List<int> announced = [];
        builder.RegisterTriggerAction((_, flags) => announced.Add(flags), true);

        builder.P0_Text = "a";
        Assert.Equal("[XA {0}]", Find<UiLabel>().Text);
        builder.P2_Text = "b";
        builder.P2_Text = "b";
        builder.P5_Text = "nobody";
        Assert.Equal("[XA b]", Find<UiLabel>().Text);
        Assert.Equal([2, 2], announced);

        builder.P2_HasColor = true;
        Assert.Equal("[XA <color=#FF0000FF>b</color>]", Find<UiLabel>().Text);
        builder.P2_Color = Color.Green;
        Assert.Equal("[XA <color=#00FF00FF>b</color>]", Find<UiLabel>().Text);
        builder.P2_RevertColor = true;
        builder.P0_Hidden = true;
        Assert.Equal("[b]", Find<UiLabel>().Text);
    }

    [Fact]
    public void A_trigger_is_heard_for_its_bits_while_the_hearer_is_enabled()
    {
        TestFlagTrigger trigger = Find<TestFlagTrigger>();
        FlagTriggerEngineEvent hearer = Find<FlagTriggerEngineEvent>();
        int heard = 0;
        hearer.onHeard!.Add(() => heard++);

        trigger.TriggerAllFlag();
        Assert.Equal(0, heard);
        _run.Frame(0.1);
        foreach (int flags in new[] { 1, 2, 4, 6, 8, -1 }) trigger.TriggerFlag(flags);
        Assert.Equal(4, heard);
        trigger.TriggerFlag("dynamic");
        trigger.TriggerFlag("static");
        trigger.TriggerFlag("unknown");
        Assert.Equal(5, heard);

        hearer.Enabled = false;
        trigger.TriggerAllFlag();
        Assert.Equal(5, heard);
    }

    [Fact]
    public void A_path_reaches_into_a_component()
    {
        UiLabel label = Find<UiLabel>();
        Pointer pointer = Find<Pointer>();
        pointer.target!.Value = "four";
        Assert.Equal("four", label.Text);
        Assert.Equal(4, pointer.deep!.Value);
    }

    [Theory]
    [InlineData("label.Txt", "expects a member of TextBuilder_V2; \"Txt\" is unknown; nearest: \"text\"")]
    [InlineData("label.Text.Lenth", "expects a member of String; \"Lenth\" is unknown; nearest: \"Length\"")]
    public void A_path_that_leads_nowhere_does_not_load(string path, string error)
    {
        ContentFolder.Put("wrong.xml", Scene.Replace("label.Text.Length", path));
        Assert.EndsWith(error, Assert.Single(ContentCheck.Run("wrong")).ToString());
    }

    public sealed class Pointer : SceneComponent
    {
        public ReflectionTarget? target, deep;
    }

    public void Dispose() => _run.Dispose();
}
