using Brackwen.Updating;
using GameFrameworkV1;

namespace Brackwen;

/// <summary>Saves from time to time while the factory earns, so that a crash costs half a minute of income at most.</summary>
public sealed class SaveWorker_Regular : AssetContentSaveless
{
    /// <summary>Seconds after which it asks for the next save, which follows within two more.</summary>
    public float interval = 25;

    [Reset] private float _unsaved;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(GameServices.UpdateService.Every(UpdatePhase.Normal_1s), Count);
    }

    private void Count(float seconds)
    {
        if ((_unsaved += seconds) < interval) return;
        _unsaved = 0;
        SaveLoadStatics.RequestSave(SaveRequestSource.WorldSaveDirty);
    }
}
