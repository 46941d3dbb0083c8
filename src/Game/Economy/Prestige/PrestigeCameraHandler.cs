using Brackwen.MachineFeatureV2;
using Engine;
using GameFrameworkV1;

namespace Brackwen.PrestigeFeature;

/// <summary>Begins every factory level with a look at the machine that the player gets first.</summary>
public sealed class PrestigeCameraHandler : AssetContentSaveless
{
    [Needed] public IMachineData_2025 focusMachine = null!;

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        GameplayStatics.OnWorldPrestigeCompleted += OnPrestigeCompleted;
    }

    protected override void DoShutdown()
    {
        base.DoShutdown();
        GameplayStatics.OnWorldPrestigeCompleted -= OnPrestigeCompleted;
    }

    private void OnPrestigeCompleted()
    {
        if (GameplayVariables.Instance.GetActiveWorld() == World) GameplayVariables.Instance.ActiveWorldCam.OrNull()?.LookAt(focusMachine, zooms: false);
    }
}
