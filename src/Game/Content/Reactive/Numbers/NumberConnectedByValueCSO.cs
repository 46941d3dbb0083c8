/*
 * Reads the number of an exchangeable ValueCSO on demand and passes on its change events; the base
 * class handles connecting and disconnecting.
 */
using OstrelExtra.Composition;

namespace GameFrameworkV1;

public sealed class NumberConnectedByValueCSO : ConnectedNumber<ValueCSO>
{
    public NumberConnectedByValueCSO() { }

    public NumberConnectedByValueCSO(ValueCSO valueCSO) => Connect(valueCSO);

    protected override double Read(ValueCSO source) => source.NumberValue;

    protected override void Follow(ValueCSO source, bool follow)
    {
        source.Follow(InvokeValueChanged, follow);
    }
}
