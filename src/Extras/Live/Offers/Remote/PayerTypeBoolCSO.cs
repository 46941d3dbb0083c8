using Engine;
using OstrelExtra.Composition;

/// <summary>The player is one of these.</summary>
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
