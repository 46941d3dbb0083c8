using KZRA.Core;

namespace GameFrameworkV1;

/// <summary>One flag made of those that come and go.</summary>
public sealed class ContributableBool : StoredBool
{
    private readonly LogicOperator _logicOperator;
    private readonly FollowedValues<IBool> _bools;

    /// <param name="initialValue">Holds until the first one comes or everything is refreshed.</param>
    public ContributableBool(IContentFunctioningContext context, LogicOperator logicOperator, bool initialValue) : base(initialValue)
    {
        (_logicOperator, _bools) = (logicOperator, new(Combine));
        Listen(context.Domain, Combine);
    }

    public void Connect(IBool? b)
    {
        if (b != null && _bools.Add(b)) Combine();
    }

    public void Disconnect(IBool? b)
    {
        if (b != null && _bools.Remove(b)) Combine();
    }

    public override void Dispose()
    {
        base.Dispose();
        _bools.Clear();
    }

    private void Combine() => Store(_logicOperator.Combine(_bools));
}
