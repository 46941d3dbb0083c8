using OstrelExtra.Composition;

namespace GameFrameworkV1;

public sealed class BoolByConditionCSO : StoredBool
{
    private readonly IContentFunctioningContext _context;
    private readonly AConditionCSO _condition;

    public BoolByConditionCSO(IContentFunctioningContext context, AConditionCSO condition) : base(condition.Meets)
    {
        (_context, _condition) = (context, condition);
        context.Domain.OnDomainRefresh += Read;
        condition.OnConditionChanged += Read;
    }

    public override void Dispose()
    {
        _context.Domain.OnDomainRefresh -= Read;
        _condition.OnConditionChanged -= Read;
    }

    private void Read(object changed) => Store(_condition.Meets);
}
