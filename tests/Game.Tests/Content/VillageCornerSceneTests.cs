using Engine;
using Game.Tests.Runtime;
using OstrelExtra;
using Shop;
using Varrow;
using Varrow.Idle;

namespace Game.Tests.Content;

public class VillageCornerSceneTests
{
    [Fact]
    public void The_statue_pays_once_and_the_house_says_what_it_does()
    {
        using GameRun run = new();
        SceneObject screen = Scenes.Load("village-corner")!.Roots[0];
        run.Until(() => Find("take").Get<ScaleButton>()!.Interactable, 0.1);
        Click("take");
        Click("take");
        Assert.Equal((11, false), (World.Shown!.Diamond, Find("take").Get<ScaleButton>()!.Interactable));

        Assert.Equal("Collects for you", Find("effect").Get<UiLabel>()!.Text);

        Click("figure");
        Assert.IsType<VillageStatueSheetData>(SheetController.Instance!.CurrentSheet!.Data);
        SheetController.Instance.Dismiss(false);
        Click("baskets");
        run.Until(static () => PopupController.Top is Shop2024Popup { pageView.Data.ShopPageType: ShopPageType.VillageShop }, 0.1);
        Assert.DoesNotContain(Log.Lines, static line => line.Level != LogLevel.Info);

        SceneObject Find(string id) => KZRA.Core.TransformExtensions.FindDeep(screen.Transform, id)!.Object;

        void Click(string id)
        {
            RawInput.Click(Find(id));
            run.Play(0.3);
        }
    }
}
