using Engine;
using OstrelExtra.DataArchitecture;

namespace Game.Tests.Library;

/// <summary>Values in scenes and assets, and what designers connect with them.</summary>
public sealed class WiringTests : IDisposable
{
    private readonly GameRun _run = new();

    public void Dispose() => _run.Dispose();

    private static SceneObject Open(string scene) => OpenScene.Load(scene).Roots[0];

    [Fact]
    public void Writing_a_value_tells_everyone_in_order_even_if_it_stays_the_same()
    {
        SceneObject root = Open("""
            <Scene>
              <Object id="count"><MonoInt value="3" onValue="log.Append($value)" onAfterValueChanged="log.Out('after')"/></Object>
              <Object id="log"><Logify clearFormat=""/></Object>
            </Scene>
            """);
        MonoInt count = root.Get<MonoInt>()!;
        List<string> heard = [];
        count.OnValueChanged += () => heard.Add($"code {count.Value}");
        count.OnDataChanged += mask => heard.Add($"data {mask}");
        count.OnGivingValueChanged += index => heard.Add($"number {index}: {count.GetGivingValue(index)}");
        Assert.DoesNotContain(Log.Lines, line => line.Text.Contains("after"));
        count.Value = 3;
        count.SetValue("4");
        count.SetValue(4);
        Assert.Equal(["code 3", "data -1", "number 0: 3", "code 4", "data -1", "number 0: 4"], heard);
        Assert.Equal("\n3\nafter\n4\nafter", Log.Lines[^1].Text);
    }

    [Fact]
    public void Values_are_copied_when_their_holder_says_so()
    {
        SceneObject root = Open("""
            <Assets>
              <Scene id="test">
                <Object id="tone">
                  <MonoFloat id="from" value="2.5"/><MonoInt id="into"/><MonoString id="text"/>
                  <DataSetter dataSource="from" setOnEnable="false">
                    <setRules><SetRule getPath="Value" setTarget="into.Value"><converter type="Int"/></SetRule></setRules>
                  </DataSetter>
                  <ReflectionInjectorMono source="shared.Value" dest="text.Value">
                    <converter type="String" format="{0:0.0}!"/>
                  </ReflectionInjectorMono>
                  <Invoker target="into.SetValue"><invokeParams><ParamBundle type="Int" num="7"/></invokeParams></Invoker>
                </Object>
              </Scene>
              <ScriptableDouble id="shared" value="1.25"/>
            </Assets>
            """);
        MonoInt into = root.Get<MonoInt>()!;
        Assert.Equal(0, into.Value);
        root.Get<MonoFloat>()!.Value = 3.5f;
        Assert.Equal(4, into.Value);
        root.Get<ReflectionInjectorMono>()!.Inject();
        Assert.Equal("1.3!", root.Get<MonoString>()!.Value);
        root.Get<Invoker>()!.Invoke();
        Assert.Equal(7, into.Value);
        Assert.Empty(Logged.Errors);
    }

    [Theory]
    [InlineData(12, "12")]
    [InlineData(2.5f, "2.5")]
    [InlineData(true, "True")]
    [InlineData("wood", "wood")]
    [InlineData(null, "")]
    public void A_bundle_keeps_a_value_of_any_kind(object? value, string text)
    {
        ParamBundle bundle = new(value);
        Assert.Equal(value, bundle.GetValue());
        Assert.Equal(text, $"{bundle.GetValue()}");
    }
}
