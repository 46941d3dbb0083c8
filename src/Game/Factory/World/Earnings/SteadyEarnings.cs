using Brackwen.Updating;
using GameFrameworkV1;
using Varrow.Idle;

namespace Brackwen;

/// <summary>Pays what the factory earns, a little at a time, while the player is there.</summary>
public sealed class SteadyEarnings : AssetContentSaveless, IUpdatable
{
    /// <summary>Seconds of earning that a crash may cost, at the most.</summary>
    public float saveInterval = 30;

    private float _unsaved;

    void IUpdatable.Update(UpdatePhase phase, float currentFrameDelta, int count, float timeUsed, float frameUsed)
    {
        if (World is not { Activated: true, Parameters: { } parameters }) return;
        World.AddGold(parameters.ProcessEarning.Value * timeUsed);
        if ((_unsaved += timeUsed) < saveInterval) return;
        _unsaved = 0;
        SaveLoadStatics.RequestSave(SaveRequestSource.WorldSaveDirty);
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        GameServices.UpdateService.Register(UpdatePhase.Normal_QuarterSecond, this);
    }

    protected override void DoStop()
    {
        base.DoStop();
        GameServices.UpdateService.Unregister(UpdatePhase.Normal_QuarterSecond, this);
    }
}
