using Engine;
using OstrelExtra.Composition;
using Varrow;

/// <summary>Clears flags of an offer whenever it begins or opens by itself.</summary>
public sealed class LTEOfferAllowanceHandlerCSO : ComposedSO, ILTEOfferSystemElement
{
    public List<VariableBoolCSO> allowanceCSOs = [];

    /// <summary>Before all others, which may look at them.</summary>
    double ILTEOfferSystemElement.ResetOrder => double.NegativeInfinity;

    public void ResetData()
    {
        foreach (VariableBoolCSO allowance in allowanceCSOs) allowance.SetCurrentValue(false);
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        LTEOffer offer = RequireNearestParent<LTEOffer>();
        // One that opens by itself still needs them until then.
        if (offer.popupCondition == null) Listen(offer.OnActivated, ResetData);
        Listen(offer.OnPopupTriggered, ResetData);
    }
}

/// <summary>The variant of a split test that was there when the player joined the event. It stays until the next one.</summary>
public sealed class LTEOfferSplitResultCSO : DoubleCSO
{
    [Needed] public SplitTest splitTest = null!;

    /// <summary>-1 while nobody has looked.</summary>
    [Saved("Split", Start = nameof(Unknown))] private int _splitVariantIndex = Unknown;

    private const int Unknown = -1;

    public override double Value => _splitVariantIndex;

    protected override void DoResume()
    {
        base.DoResume();
        if (_splitVariantIndex != Unknown) return;
        _splitVariantIndex = splitTest.ActiveVariantIndex;
        InvokeValueChanged();
    }
}
