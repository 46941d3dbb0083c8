using OstrelExtra.Composition;

namespace Game.Tests.Content;

public class PropTests
{
    [Fact]
    public void Properties_are_shown_with_what_comes_next()
    {
        using ContentRun run = new("""
            <PropsContainer id="tree" props="speed">
              <children>
                <PropCSO id="worth" labelKey="Settings/Music" targetValue="value" valueFormat="{0:0.##}/{{s}}"/>
              </children>
            </PropsContainer>
            <PropCSO id="speed" targetValue="constant"/>
            <LevelCSO id="level" startLevel="1" maxLevel="2"/>
            <LeveledDoubleCSO id="value" level="level" formulaString="x*1000"/>
            <ConstantDoubleCSO id="constant" value="3"/>
            """);
        Assert.Empty(Logged.Errors);
        Assert.Equal(["speed", "worth"], run.Get<PropsContainer>().Props.Select(prop => prop.Name));
        PropCSO worth = run.Get<PropCSO>("worth"), speed = run.Get<PropCSO>("speed");
        Assert.Equal(("Music", "1k/s", true, "2k/s"),
            (worth.Label, worth.FormatValue(worth.Value), worth.HasNextValue, worth.FormatValue(worth.NextValue)));
        int changes = 0;
        worth.OnValueChanged += () => changes++;
        run.Get<LevelCSO>().SetLevel(2);
        Assert.Equal((1, false), (changes, worth.HasNextValue));
        Assert.Equal(("3", false, 3), (speed.FormatValue(speed.Value), speed.HasNextValue, speed.NextValue));
    }
}
