using GameFrameworkV1;
using KZRA.Core.MVC;

namespace Brackwen.MachineFeatureV2;

public sealed class MachineSlotView_IsUnlocked : View<IMachineSlot>
{
    public IBool? IsUnlocked => Data?.UnlockModule.IsUnlocked;
}
