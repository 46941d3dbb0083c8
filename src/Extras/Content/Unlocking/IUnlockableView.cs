using KZRA.Core.MVC;

namespace GameFrameworkV1;

public sealed class IUnlockableView : View<IUnlockable>
{
    public IBool? IsVisible => Data?.IsVisible;

    public IBool? IsAvailable => Data?.IsAvailable;

    public ICondition? AvailableCondition => Data?.AvailableCondition;

    public IBool? IsUnlocked => Data?.IsUnlocked;
}
