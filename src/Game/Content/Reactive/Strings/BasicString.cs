namespace GameFrameworkV1;

public sealed class BasicString(string? value) : ReactiveString, IStringWithSet
{
    private string? _string = value;

    public override string? Value => _string;

    /// <summary>Tells everyone, also when the text is the same.</summary>
    public void SetValue(string? s)
    {
        _string = s;
        InvokeValueChanged();
    }
}
