using GameFrameworkV1;

namespace Brackwen;

/// <summary>Saves soon after the player has paid for something, whatever it was.</summary>
public sealed class SaveWorker_Payment() : ASaveWorker(SaveRequestSource.WorldSaveDirty)
{
    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        GameServices.BroadcastService.Register<ResourceBroadcastData_Change>(OnResourceChanged);
    }

    protected override void DoStop()
    {
        base.DoStop();
        GameServices.BroadcastService.Unregister<ResourceBroadcastData_Change>(OnResourceChanged);
    }

    private void OnResourceChanged(ResourceBroadcastData_Change change)
    {
        if (change.ChangeAmount < 0) SaveSoon();
    }
}
