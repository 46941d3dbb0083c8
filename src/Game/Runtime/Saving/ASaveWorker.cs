using Brackwen.Updating;
using GameFrameworkV1;

namespace Brackwen;

/// <summary>Has the game saved after something that a crash must not take back.</summary>
public abstract class ASaveWorker(SaveRequestSource source) : AssetContentSaveless
{
    // A change may be told before it is complete, so the save waits for the next update.
    [Reset] private bool _isDue;

    protected void SaveSoon() => _isDue = true;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(GameServices.UpdateService.Every(UpdatePhase.Normal), SaveIfDue);
    }

    private void SaveIfDue()
    {
        if (!_isDue) return;
        _isDue = false;
        GameServices.SaveLoadService.RequestSave(source);
    }
}
