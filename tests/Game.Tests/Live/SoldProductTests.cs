using Engine;
using Game.Tests.Factory;
using Services;
using Shop;
using Varrow;

namespace Game.Tests.Live;

/// <summary>What brings goods for real money.</summary>
public sealed class SoldProductTests : IDisposable
{
    private const string Contents = """
        <CIAPTargetProduct id="sold" productID="after_creek" outBoolCSO_IsProductPurchased="owned"/><BoolCSOByIBool id="owned"/>
        <ShopItemCSO id="box">
          <buyers><ShopItemBuyerCSO id="payer" requirementType="Product" targetProduct="sold"/></buyers>
          <children><RewardBundleCSO id="goods"><children><RewardCSO id="some" type="Diamond" amount="25"/></children></RewardBundleCSO></children>
        </ShopItemCSO>
        <CIAPProductToBonus id="more" targetProduct="sold" rewardBundle="bonus"/>
        <RewardBundleCSO id="bonus"><children><RewardCSO id="few" type="Diamond" amount="3"/></children></RewardBundleCSO>
        """;

    private readonly string _folder = Directory.CreateTempSubdirectory("sold-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Goods_come_once_for_each_payment_and_are_saved_with_it()
    {
        using (Open())
        {
            ShopItemCSO box = Find<ShopItemCSO>("box");
            box.AttemptPurchase();
            Assert.Single(Device.Dialogs).Answer(0);
            Assert.Equal((128, true), (WholeGame.Main.Diamond, Find<OstrelExtra.Composition.BoolCSOByIBool>("owned").Value));
        }
        // Nobody said that the game would end in that very frame.
        using (Open()) Assert.Equal(128, WholeGame.Main.Diamond);
    }

    private static T Find<T>(string name) where T : AuthoredAsset => GameplayStatics.GameDomain!.GetAllAssetContents().OfType<T>().Single(content => content.Name == name);

    private WholeGame Open()
    {
        WholeGame game = new(Path.Combine(_folder, "game"), contents: Contents);
        Store.Platform = new LocalStore(_folder, []);
        Store.Instance!.Initialize();
        game.Until(static () => Store.Instance!.Ready);
        game.Frame();
        return game;
    }
}
