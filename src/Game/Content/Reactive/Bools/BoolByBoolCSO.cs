using OstrelExtra.Composition;

namespace GameFrameworkV1;

public sealed class BoolByBoolCSO : StoredBool
{
    private readonly IContentFunctioningContext _context;
    private readonly BoolCSO _boolCSO;

    public BoolByBoolCSO(IContentFunctioningContext context, BoolCSO boolCSO) : base(boolCSO.Value)
    {
        (_context, _boolCSO) = (context, boolCSO);
        context.Domain.OnDomainRefresh += Read;
        boolCSO.OnValueChanged += Read;
    }

    public override void Dispose()
    {
        _context.Domain.OnDomainRefresh -= Read;
        _boolCSO.OnValueChanged -= Read;
    }

    private void Read(object changed) => Store(_boolCSO.Value);
}
