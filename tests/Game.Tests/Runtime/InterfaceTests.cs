/*
 * Checks three things the interface does: which groups show in each camera mode, how bought goods
 * fly to their counters, and how links that open the game are taken in. The first two build a
 * scene from XML around a UIController; the last runs a whole GameRun, because it also asks that
 * no error was logged.
 */
using Engine;
using Game.Tests.Library;
using Varrow;

namespace Game.Tests.Runtime;

public class InterfaceTests
{
    [Fact]
    public void Each_part_of_the_interface_is_there_where_it_belongs()
    {
        using OpenScene scene = new("""
            <Rect id="money"><UiGroup/></Rect><Rect id="orders"><UiGroup/></Rect><Rect id="steps"><UiGroup/></Rect>
            <Object><UIController normalUIs="money; orders" villageUIs="money" firstPersonUIs="steps"/></Object>
            """);
        Assert.Equal("money orders", Shown());
        GameplayVariables.Instance.SetCameraMode(CameraMode.Village);
        Assert.Equal("money", Shown());
        GameplayVariables.Instance.SetCameraMode(CameraMode.FirstPerson);
        Assert.Equal("steps", Shown());

        // A group counts as shown only if it is active and fully opaque. The fixed order of the
        // ids makes the joined text comparable.
        string Shown() => string.Join(' ',
            new[] { "money", "orders", "steps" }.Where(id => scene[id].ActiveInScene && scene.Get<UiGroup>(id).Opacity == 1));
    }

    [Fact]
    public void What_was_bought_flies_to_its_counter()
    {
        using OpenScene scene = new("""<Use template="@ui/rewards#rewards"/><Object id="controller"><UIController/></Object>""");
        Inventory.Product product = new()
        {
            bonuses = [new() { type = Inventory.BonusType.Gem, amount = 9 }, new() { type = Inventory.BonusType.BizPoint, amount = 45 }],
        };
        scene.Get<UIController>("controller").OnPurchased(product);
        scene.Wait(0.45);
        Assert.Equal(1, Flying());
        scene.Wait(0.25);
        // Icons start one after another, one by 0.45 seconds and six by 0.7, and their number is
        // not the amount, which is 54 in all.
        Assert.Equal(6, Flying());

        static int Flying() => CommonUI.Current!.flyingParent!.Children.Count(icon => icon.Object.Active);
    }

    /// <summary>
    /// A full link, one without a scheme, one without a number, and none.
    /// </summary>
    [Theory]
    [InlineData("brackweninc://hs-faq/123")]
    [InlineData("hs-section/7/more")]
    [InlineData("brackweninc://hs-faq")]
    [InlineData("")]
    public void Links_into_the_game_do_no_harm(string link)
    {
        using GameRun run = new();
        // Set before the controller exists, as a link that launched the game would be. An empty
        // one must leave no entry, so that only the second link is listed.
        Device.LaunchLink = link;
        DeeplinkController controller = new SceneObject("links").Add<DeeplinkController>();
        run.Frame(0.1);
        Device.OpenLink("second");
        Assert.Equal(link.Length > 0 ? [link, "second"] : ["second"], controller.Deeplinks);
        Assert.Empty(Logged.Errors);
    }
}
