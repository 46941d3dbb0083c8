using KZRA.Core;

namespace GameFrameworkV1;

/// <summary>One flag made of those that come and go.</summary>
public sealed class ContributableBool : StoredBool
{
    private readonly IContentFunctioningContext _context;
    private readonly LogicOperator _logicOperator;
    private readonly List<IBool> _bools = [];

    /// <param name="initialValue">Holds until the first one comes or everything is refreshed.</param>
    public ContributableBool(IContentFunctioningContext context, LogicOperator logicOperator, bool initialValue) : base(initialValue)
    {
        (_context, _logicOperator) = (context, logicOperator);
        context.Domain.OnDomainRefresh += Combine;
    }

    public void Connect(IBool? b)
    {
        if (b == null || _bools.Contains(b)) return;
        _bools.Add(b);
        b.OnValueChanged += Combine;
        Combine();
    }

    public void Disconnect(IBool? b)
    {
        if (b == null || !_bools.Remove(b)) return;
        b.OnValueChanged -= Combine;
        Combine();
    }

    public override void Dispose()
    {
        _context.Domain.OnDomainRefresh -= Combine;
        foreach (IBool b in _bools) b.OnValueChanged -= Combine;
        _bools.Clear();
    }

    private void Combine() => Store(_logicOperator.Combine(_bools));
}
