using Engine;
using GameFrameworkV1;
using Varrow.Idle;

namespace Brackwen;

/// <summary>A currency that a world holds. Diamonds belong to the main world, wherever they are won.</summary>
[DeclaredOnly]
public sealed class CurrencyResourceFromWorld : AssetResource_Abstract, ICurrency
{
    public CurrencyType_2025 CurrencyType => CurrencyType_2025.None;

    public World? TargetWorld => null;

    public bool IsUsableIn(World world) => false;

    protected override INumber DoGetAmountNumber() => ConstantNumber.Get(0);

    protected override void DoAddAmount(double value) { }

    protected override void DoRemoveAmount(double value) { }
}
