using KZRA.Supports.Redirecting;

namespace Shop;

/// <summary>Leads to something that the shop sells.</summary>
public sealed record RedirectTarget_ToShopSection(ShopManagerType ShopManagerType, ShopPageType ShopPageType, ShopSectionType SectionType) : IRedirectTarget
{
    /// <summary>Leads to where the shop has cards of managers.</summary>
    public static readonly RedirectTarget_ToShopSection ToChests = new(ShopManagerType.MainShop, ShopPageType.NormalShop, ShopSectionType.ChestsManagerCard);

    /// <summary>Leads to the baskets with cards of the village's managers.</summary>
    public static readonly RedirectTarget_ToShopSection ToBaskets = new(ShopManagerType.MainShop, ShopPageType.VillageShop, ShopSectionType.ChestsVillage);
}

public sealed class RedirectBuilder_ToShopSection : RedirectBuilder<RedirectTarget_ToShopSection>
{
    protected override IEnumerable<IRedirectStep> Build(RedirectTarget_ToShopSection target)
    {
        ShopManagerCSO? shop = ShopManagerCSO.Find(target.ShopManagerType);
        if (shop?.FindPage(target.ShopPageType) is not { } page) yield break;
        yield return new RedirectStep_OpenPopup(typeof(Shop2024Popup), new Shop2024PopupData(shop, page));
        if (page.Sections.FirstOrDefault(section => section.SectionType == target.SectionType) is { } found)
            yield return new RedirectStep_ScrollAndNotice(found);
    }
}
