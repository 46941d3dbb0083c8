using Brackwen.Updating;
using GameFrameworkV1;

namespace Brackwen;

/// <summary>Saves from time to time while the factory earns, so that a crash costs half a minute of income at most.</summary>
public sealed class SaveWorker_Regular : AssetContentSaveless, IUpdatable
{
    /// <summary>Seconds after which it asks for the next save, which follows within two more.</summary>
    public float interval = 25;

    [Reset] private float _unsaved;

    void IUpdatable.Update(UpdatePhase phase, float currentFrameDelta, int count, float timeUsed, float frameUsed)
    {
        if ((_unsaved += timeUsed) < interval) return;
        _unsaved = 0;
        SaveLoadStatics.RequestSave(SaveRequestSource.WorldSaveDirty);
    }

    protected override void DoResume()
    {
        base.DoResume();
        GameServices.UpdateService.Register(UpdatePhase.Normal_1s, this);
        EndWith(() => GameServices.UpdateService.Unregister(UpdatePhase.Normal_1s, this));
    }
}
