using KZRA.Supports.Redirecting;

namespace Shop;

/// <summary>To something that the shop sells.</summary>
public sealed record RedirectTarget_ToShopSection(ShopManagerType ShopManagerType, ShopPageType ShopPageType, ShopSectionType SectionType) : IRedirectTarget;

public sealed class RedirectBuilder_ToShopSection : RedirectBuilder<RedirectTarget_ToShopSection>
{
    protected override IEnumerable<IRedirectStep> Build(RedirectTarget_ToShopSection target)
    {
        if (ShopManagerCSO.Find(target.ShopManagerType) is { } shop)
            yield return new RedirectStep_OpenPopup(typeof(Shop2024Popup), new Shop2024PopupData(shop, target.SectionType));
    }
}
