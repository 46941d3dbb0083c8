using GameFrameworkV1;

namespace Brackwen;

/// <summary>Saves soon after the player has paid for something or was given something, whatever it was.</summary>
public sealed class SaveWorker_Payment() : ASaveWorker(SaveRequestSource.WorldSaveDirty), IActionReceiver
{
    void IActionReceiver.ReceiveAction(IAction action) => SaveSoon();

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        GameServices.BroadcastService.Register<ResourceBroadcastData_Change>(OnResourceChanged);
        EndWith(() => GameServices.BroadcastService.Unregister<ResourceBroadcastData_Change>(OnResourceChanged));
        UniversalActionManager.Instance?.RegisterReceiver<RewardGivenAction>(this);
        EndWith(() => UniversalActionManager.Instance?.UnregisterReceiver<RewardGivenAction>(this));
    }

    private void OnResourceChanged(ResourceBroadcastData_Change change)
    {
        if (change.ChangeAmount < 0) SaveSoon();
    }
}
