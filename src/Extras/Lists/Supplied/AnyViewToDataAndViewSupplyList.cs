using System.Collections;
using Engine;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace KZRA.Supports.MVCxSpawner;

/// <summary>Shows its data, one thing or a list, with views of a template that the supply gives.</summary>
public sealed class AnyViewToDataAndViewSupplyList : View<object>
{
    /// <summary>The template's id in the supply.</summary>
    public SupplySelector<IView> supply = new();

    [Needed] public DataAndViewSupplyListToSpawner spawner = null!;

    protected override void OnSetup()
    {
        base.OnSetup();
        IEnumerable items = Data is IEnumerable list and not string ? list : new[] { Data };
        spawner.Setup(items.OfType<object>().Select(item => (item, (ISupplySelector<IView>)supply)));
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        spawner.TearDown();
    }
}
