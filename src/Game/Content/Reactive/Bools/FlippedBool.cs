namespace GameFrameworkV1;

/// <summary>The opposite of another flag. It tells of every refresh, changed or not.</summary>
public sealed class FlippedBool : ReactiveBool
{
    private readonly IContentFunctioningContext _context;
    private readonly IBool _originalValue;

    public FlippedBool(IContentFunctioningContext context, IBool originalValue)
    {
        (_context, _originalValue) = (context, originalValue);
        context.Domain.OnDomainRefresh += InvokeValueChanged;
        originalValue.OnValueChanged += InvokeValueChanged;
    }

    public override bool Value => !_originalValue.Value;

    public override void Dispose()
    {
        _context.Domain.OnDomainRefresh -= InvokeValueChanged;
        _originalValue.OnValueChanged -= InvokeValueChanged;
    }
}
