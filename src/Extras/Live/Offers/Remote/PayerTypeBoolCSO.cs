using Engine;
using OstrelExtra.Composition;

/// <summary>The player belongs to one of the groups by how much they have spent.</summary>
public sealed class PayerTypeBoolCSO : BoolCSO
{
    [Needed] public LTEOfferPayerGroupCSO payerStatusCSO = null!;
    public LTEOfferPayerGroupCSO.PayerTypes payerType;

    public override bool Value => payerStatusCSO.PayerType == payerType;

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Listen(payerStatusCSO.OnPayerTypeChanged, InvokeValueChanged);
    }
}
