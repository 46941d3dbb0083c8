/*
 * Offers the bound flag as a bool, false without data, and passes on its changes as its own.
 */
using KZRA.Core.MVC;
using KZRA.Core.Reflection;

namespace GameFrameworkV1;

public sealed class IBoolView : View<IBool>, IValueProvider<bool>
{
    public bool Value => Data?.Value ?? false;

    public bool GetValue() => Value;

    protected override void Follow(IBool data, bool follow)
    {
        data.Follow(TriggerChanged_Dynamic, follow);
    }
}
