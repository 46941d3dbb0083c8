/*
 * Offers the bound number, 0 without data, and passes on its changes.
 */
using KZRA.Core.MVC;

namespace GameFrameworkV1;

public sealed class INumberView : View<INumber>
{
    public double Value => Data?.Value ?? 0;

    protected override void Follow(INumber data, bool follow)
    {
        data.Follow(TriggerChanged_Dynamic, follow);
    }
}
