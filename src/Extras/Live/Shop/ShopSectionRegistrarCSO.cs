using Engine;
using OstrelExtra.Composition;

namespace Shop;

/// <summary>Puts what a feature sells on a page of the shop.</summary>
public sealed class ShopSectionRegistrarCSO : ComposedSO
{
    [Needed] public ShopPageCSO shopPage = null!;
    public List<ShopSectionCSO> shopSections = [];

    protected override void DoBegin()
    {
        base.DoBegin();
        foreach (ShopSectionCSO section in shopSections) shopPage.AddShopSection(section);
    }
}
