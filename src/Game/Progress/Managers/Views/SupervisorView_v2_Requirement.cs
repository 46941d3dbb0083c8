using Brackwen.OrderFeature;
using KZRA.Supports.Redirecting;
using Shop;
using Varrow;

namespace SupervisorV2.Views;

/// <summary>Leads to what has to happen before a manager can be hired, or to where their cards are.</summary>
public sealed class SupervisorView_v2_Requirement : SupervisorView_v2
{
    public string CardsText => FindEvent() == null && FindChest() is { } chest
        ? string.Format(T._("Manager/Cards in X"), chest.VisualConfig.DisplayName) : T._("Manager/Events bring cards");

    public void OnRequirementButtonPress()
    {
        if (Data is not { World: { } world } manager) return;
        Redirect(manager.InstantGetSupervisorType() switch
        {
            SupervisorType.Production => new RedirectTarget_OpenPopupAndSwitchTabAndScroll(typeof(MWVPopup), "Machines", null),
            SupervisorType.Vehicle => new RedirectTarget_OpenPopupAndSwitchTabAndScroll(typeof(MWVPopup), "Vehicles", null),
            SupervisorType.Storage => OrderScreens.CreateOrderPopupRedirectTarget(world, dismissCurrent: false),
            SupervisorType.Village when world.ConstructionManager is { SiteModule.IsSiteBuilt: true } workshop =>
                new RedirectTarget_OpenPopupOnly(typeof(ConstructionMainPopup), workshop),
            _ => new RedirectTarget_OpenPopupOnly(typeof(PrestigePopup)),
        });
    }

    public void FindCards() => Redirect(
        FindEvent() is { } running ? new RedirectTarget_OpenPopupOnly(typeof(EventPopup_2024), running.RootCSO)
        : Data is VillageSupervisor ? RedirectTarget_ToShopSection.ToBaskets : RedirectTarget_ToShopSection.ToChests);

    /// <summary>Cards of that manager, or of a legend by chance.</summary>
    public static bool DoesEventContainRewardForSupervisor(WorldGameEvent evt, Supervisor? supervisor) =>
        GameEventManager.Instance!.WorldGameEventRewardsCacher.GetAllRewards(evt.ServerEventID).Any(reward =>
            reward.PreviewReward.Supervisor is { } named ? named == supervisor
            : reward.Type == RewardType.EventRandomLegendCardGen && supervisor is LegendarySupervisor { World.IsMainWorld: true });

    protected override void Follow(Supervisor data)
    {
        base.Follow(data);
        if (WorldGameEvent.Main is not { IsServerEvent: true } running || LeaderboardSystem.Instance?.TemplateFetcher is not { } fetcher) return;
        // Places bring cards, too.
        Listen(fetcher.OnFetched_AllGroupsByServerEventId, TriggerChangedAll);
        fetcher.TryFetchAllGroupsByServerEventId(running.ServerEventID, null);
    }

    /// <summary>The one that runs, if it brings cards of theirs.</summary>
    private WorldGameEvent? FindEvent() =>
        GameEventManager.IsOpen && WorldGameEvent.Main is { LiveData.HasEnded: false } running && DoesEventContainRewardForSupervisor(running, Data)
            ? running : null;

    /// <summary>What the shop has with such cards.</summary>
    private ChestCSO? FindChest() => ShopManagerCSO.Find(ShopManagerType.MainShop)?.Pages.SelectMany(static page => page.Sections)
        .OfType<ShopSectionWithItemsCSO>().SelectMany(static section => section.Items).OfType<ShopItemChestCSO>().Select(static item => item.Chest)
        .FirstOrDefault(chest => ManagerCardsGenerator.GetSupervisors(chest.World, chest.ChestType).Contains(Data));

    private void Redirect(IRedirectTarget target)
    {
        Object.GetInParents<Popup>()?.Dismiss(false);
        RedirectRegistry.Lead(target);
    }
}
