/*
 * Presents a StringCSO as an IString: the text is read from it on demand, and its change events
 * are passed on until Dispose.
 */
using OstrelExtra.Composition;

namespace GameFrameworkV1;

public sealed class StringByStringCSO : ReactiveString, IDisposable
{
    private readonly StringCSO stringCSO;

    public StringByStringCSO(StringCSO stringCSO)
    {
        this.stringCSO = stringCSO;
        stringCSO.OnValueChanged += InvokeValueChanged;
    }

    public override string? Value => stringCSO.Value;

    public void Dispose() => stringCSO.OnValueChanged -= InvokeValueChanged;
}
