using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;

namespace Brackwen;

/// <summary>A part of a price: an amount of one resource.</summary>
public sealed class RuntimeResourceSpendable_Basic : RuntimeContent, IResourceSpendable
{
    private readonly IPresenter? _presenter;
    private readonly bool _disposeAmountAlong;
    private readonly BasicBool _isSpendable = new();

    /// <param name="presenter">The usual one of the resource, if left out.</param>
    /// <param name="disposeAmountAlong">The amount was made for this price.</param>
    public RuntimeResourceSpendable_Basic(
        IContentFunctioningContext context, IResource resource, INumber spendAmount, IPresenter? presenter = null,
        bool disposeAmountAlong = false)
        : base(context)
    {
        (Resource, SpendAmount, _presenter, _disposeAmountAlong) = (resource, spendAmount, presenter, disposeAmountAlong);
        // The player may buy the next level in the same frame.
        Compare();
    }

    public CallbackList<ISpendable> OnSpent { get; set; } = new();

    public IResource Resource { get; }

    public INumber SpendAmount { get; }

    public IBool IsSpendable => _isSpendable;

    public IPresenter? GetPresenter() => _presenter ?? Resource.ResourceVisual?.LegacyVisualResolver.GetSpendablePresenter();

    public void Spend()
    {
        Resource.RemoveAmount(SpendAmount.Value);
        OnSpent.Invoke(this);
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(Resource.Amount, Compare);
        Listen(SpendAmount, Compare);
    }

    protected override void DoResume()
    {
        base.DoResume();
        Compare();
    }

    protected override void DoStop()
    {
        base.DoStop();
        if (_disposeAmountAlong) SpendAmount.Dispose();
    }

    private void Compare() => _isSpendable.SetValue(Resource.Amount.Value >= SpendAmount.Value);
}
