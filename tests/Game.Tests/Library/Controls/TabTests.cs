/*
 * Follows one tab change from a button through its group to the contents and a listener. The press
 * marks the button at once, the group shows the new content a frame later, and the listener
 * appends what it hears to a Logify, whose text is checked at the end.
 */
using Engine;
using OstrelExtra.UI;

namespace Game.Tests.Library;

public class TabTests
{
    [Fact]
    public void Contents_and_listeners_follow_the_open_tab()
    {
        using GameRun run = new();
        OpenScene.Load("""
            <Scene>
              <Object id="group"><UITabGroup tabIds="oak; pine" initTab="oak"/>
                <Object id="button"><UITabButton tabID="pine"/></Object>
                <Object id="contents"><UITabContainer/>
                  <Object id="oaks"><UITabContent tabID="oak"/></Object>
                  <Object id="pines"><UITabContent tabID="pine"/></Object>
                </Object>
                <Object id="listener">
                  <UITabListener tabID="oak" onSelectChanged="count.Append('!')" onTabChanged="count.Append($value)"/>
                </Object>
              </Object>
              <Object id="count"><Logify separator=""/></Object>
            </Scene>
            """);
        SceneObject root = Scenes.Active.Roots[0];
        UITabGroup group = root.Get<UITabGroup>()!;
        UITabButton button = root.GetInChildren<UITabButton>()!;
        List<int> channels = [];
        button.OnDataChanged += channels.Add;
        Assert.Equal("oaks", Shown());

        button.OnPressed();
        // Selected already, but the old content stays until the next frame.
        Assert.Equal((true, "oaks"), (button.IsSelected, Shown()));
        run.Frame(0.1);
        Assert.Equal("pines", Shown());
        group.SwitchTab("pine");
        // Neither the tab that is already open nor an unknown id may change the selection or tell
        // the button again.
        group.SwitchTab("elm");
        Assert.Equal(("pine", "4"), (group.SelectedTabID, string.Join(' ', channels)));

        Varrow.Logify count = Scenes.FindComponent<Varrow.Logify>()!;
        count.Out("");
        // Neither "oak" nor "elm" is in the text, so the listener reports no tab change for the
        // first tab or for an unknown one.
        Assert.Equal("!!pinepine", Log.Lines[^1].Text);

        // Lists only active contents, which is how a hidden tab drops out.
        string Shown() => string.Join(' ', root.GetAllInChildren<UITabContent>().Select(content => content.Name));
    }
}
