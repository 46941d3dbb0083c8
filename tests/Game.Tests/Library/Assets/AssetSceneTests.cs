using Drawing;
using Engine;
using KZRA.Supports.AssetSupply;
using Qxv.AssetManager;

namespace Game.Tests.Library;

public class AssetSceneTests
{
    [Fact]
    public void Pictures_fonts_sheets_and_templates_come_by_id()
    {
        using GameRun run = Open();
        run.Frame(1.1);
        run.Frame(0.1);
        Assert.False(Find("loading").ActiveInScene);
        UiLabel price = Find("price").Get<UiLabel>()!;
        Assert.Equal(("coins", "extra-bold"), (price.Sheet?.Name, price.Font?.Name));
        Assert.Equal("diamond", Find("gem").Get<UiImage>()!.Sprite?.Name);
        Assert.Equal("switch", Assert.Single(Find("place").Transform.Children).Name);

        Click("fetch");
        Assert.Equal("planks", Find("planks").GetInChildren<ImageSpriteProvider>()!.Get<UiImage>()!.Sprite?.Name);
        Click("letGo");
        Assert.False(AssetManager.Instance!.Find("planks")!.Loaded);
        Click("travel");
        Assert.Equal("star", Find("coin").Get<UiImage>()!.Sprite?.Name);

        void Click(string id)
        {
            RawInput.Click(Find(id));
            run.Frame(0.1);
        }
    }

    [Fact]
    public void A_start_that_takes_too_long_offers_to_quit_and_still_goes_on()
    {
        using (new AssetSupplySystemSettings.LoadAddressablesDelayScope(40_000))
        {
            using GameRun run = Open();
            run.Play(33, 11);
            Assert.Equal((true, true), (Find("late").ActiveInScene, Find("things").Active == false));
            run.Play(22, 11);
            Assert.Equal((false, true), (Find("late").ActiveInScene, Find("things").Active));
        }
    }

    private static GameRun Open()
    {
        DrawingSide.Install();
        GameRun run = new();
        Scenes.Load("assets");
        run.Frame(0.1);
        return run;
    }

    private static SceneObject Find(string id) => KZRA.Core.TransformExtensions.FindDeep(Scenes.Active.Roots[0].Transform, id)!.Object;
}
