using Varrow;

namespace OstrelExtra.Composition;

/// <summary>The player has a subscription that counts.</summary>
public sealed class IsVIPCSO : BoolCSO
{
    public override bool Value => Store.Instance.GetIsVIP();

    protected override void DoResume()
    {
        base.DoResume();
        Listen(Store.Instance.Purchased, InvokeValueChanged);
        Listen(Store.Instance.PurchaseValidated, InvokeValueChanged);
    }
}
