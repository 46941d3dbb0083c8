/*
 * Reads an exchangeable parameter on demand and passes on its change events; the base class
 * handles connecting, and 0 without a source.
 */
using Varrow.Idle;

namespace GameFrameworkV1;

public sealed class NumberConnectedByParameter : ConnectedNumber<IParameter>
{
    public NumberConnectedByParameter() { }

    public NumberConnectedByParameter(IParameter parameter) => Connect(parameter);

    protected override double Read(IParameter source) => source.Value;

    protected override void Follow(IParameter source, bool follow)
    {
        source.Follow(InvokeValueChanged, follow);
    }
}
