using Brackwen.Updating;
using GameFrameworkV1;
using Varrow.Idle;

namespace Brackwen;

/// <summary>Pays what the factory earns, a little at a time, while the player is there.</summary>
public sealed class SteadyEarnings : AssetContentSaveless, IUpdatable
{
    void IUpdatable.Update(UpdatePhase phase, float currentFrameDelta, int count, float timeUsed, float frameUsed)
    {
        if (World is { Activated: true, Parameters: { } parameters }) World.AddGold(parameters.ProcessEarning.Value * timeUsed);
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
