using Engine;
using GenericOffers;
using Services;
using Varrow;

namespace Game.Tests.Live;

/// <summary>Materials for whoever builds a house, in the scene that tries them out.</summary>
public class BuildersPackTests
{
    [Fact]
    public void One_pack_is_offered_until_it_is_bought_or_the_order_is_over()
    {
        using GameRun run = new();
        Store.Platform = new LocalStore(TestFolder.New(), []);
        Scenes.Load("builders-packs");
        Play(2);
        GenericOfferGroup packs = Assets.Find<GenericOfferGroup>("packs")!;
        WorkshopBench work = Scenes.FindComponent<WorkshopBench>()!;
        Assert.Empty(packs.ActiveOffers);
        work.TakeOrder();
        GenericOffer pack = Assert.Single(packs.ActiveOffers);
        work.GiveUp();
        Assert.Empty(packs.ActiveOffers);

        // The next customer may be in no hurry.
        pack.ActiveBehavior.TryActivate();
        pack.TargetProduct.TriggerPurchase("test");
        Assert.Single(Device.Dialogs).Answer(0);
        Assert.Empty(packs.ActiveOffers);
        Assert.InRange(work.workshop.ResourceModule.GetResourceAmount(ResourceType.Nail), 20, 60);

        void Play(double seconds) => run.Play(seconds, 0.05);
    }
}
