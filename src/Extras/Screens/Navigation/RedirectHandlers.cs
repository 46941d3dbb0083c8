using Brackwen.ForestFeature;
using Brackwen.WorldCamFeature;
using Engine;
using Varrow;

namespace KZRA.Supports.Redirecting;

/// <summary>Shows a forest for a moment.</summary>
public sealed class RedirectHandler_MoveCamToForest(IEnumerable<RedirectSupport_ForestCamMover> supports) : RedirectHandler<RedirectStep_MoveCamToForest>
{
    private readonly List<RedirectSupport_ForestCamMover> _redirectSupports = [.. supports];

    protected override bool DoGetShouldHandle_T(RedirectStep_MoveCamToForest step)
    {
        if (PopupController.Top != null)
            Logger.Error<RedirectHandler_MoveCamToForest>("At least one popup is opening, this shouldn't be running");
        return FindSupport(step) != null;
    }

    protected override void DoStartHandling_T(RedirectStep_MoveCamToForest stepT)
    {
        stepT.CompleteCheck(stepT.Duration + 1);
        WorldCamMover mover = FindSupport(stepT)!.Mover;
        mover.MoveHere();
        Executor.Instance.Delay(stepT.Duration, () =>
        {
            mover.Release();
            if (HandlingStep == stepT) CompleteHandling();
        });
    }

    private RedirectSupport_ForestCamMover? FindSupport(RedirectStep_MoveCamToForest step) =>
        _redirectSupports.Find(support => step.ForestData == null || support.Forest.Data == step.ForestData);
}

/// <summary>Says from where a forest is seen.</summary>
public sealed class RedirectSupport_ForestCamMover : SceneComponent
{
    [Needed] public Forest2View forest = null!;
    [Needed] public WorldCamMover mover = null!;

    public Forest2View Forest => forest;

    public WorldCamMover Mover => mover;
}
