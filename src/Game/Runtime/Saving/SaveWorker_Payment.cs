using GameFrameworkV1;

namespace Brackwen;

/// <summary>Saves soon after the player has paid for something or was given something, whatever it was.</summary>
public sealed class SaveWorker_Payment() : ASaveWorker(SaveRequestSource.WorldSaveDirty)
{
    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Listen(GameServices.BroadcastService.News<ResourceBroadcastData_Change>(), OnResourceChanged);
        Listen(UniversalActionManager.News<RewardGivenAction>(), SaveSoon);
    }

    private void OnResourceChanged(ResourceBroadcastData_Change change)
    {
        if (change.ChangeAmount < 0) SaveSoon();
    }
}
