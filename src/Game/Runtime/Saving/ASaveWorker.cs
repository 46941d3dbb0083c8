using Brackwen.Updating;
using GameFrameworkV1;

namespace Brackwen;

/// <summary>Has the game saved after something that a crash must not take back.</summary>
public abstract class ASaveWorker(SaveRequestSource source) : AssetContentSaveless, IUpdatable
{
    // Whoever tells of it may not be done yet, so the save waits for the next update.
    [Reset] private bool _isDue;

    void IUpdatable.Update(UpdatePhase phase, float currentFrameDelta, int count, float timeUsed, float frameUsed)
    {
        if (!_isDue) return;
        _isDue = false;
        GameServices.SaveLoadService.RequestSave(source);
    }

    protected void SaveSoon() => _isDue = true;

    protected override void DoResume()
    {
        base.DoResume();
        GameServices.UpdateService.Register(UpdatePhase.Normal, this);
        EndWith(() => GameServices.UpdateService.Unregister(UpdatePhase.Normal, this));
    }
}
