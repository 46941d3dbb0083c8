using Engine;
using OstrelExtra;

namespace Varrow.Idle;

/// <summary>Everything below it moves faster: machines, people, vehicles.</summary>
public sealed class SpeedsUpWithUpgrades : UpgradeFollower
{
    /// <summary>How fast on each level, from 1 for as authored.</summary>
    [Needed] public AbstractFormula speed = null!;

    /// <summary>Faster would look hectic.</summary>
    public float highest = 2.2f;

    protected override void Refresh(bool isNew)
    {
        float factor = MathF.Min((float)speed.Evaluate(upgradable.CurrentLevel), highest);
        foreach (StateAnimator animator in Object.GetAllInChildren<StateAnimator>(includeInactive: true)) animator.Speed = factor;
        foreach (TweenSpeedup vehicle in Object.GetAllInChildren<TweenSpeedup>(includeInactive: true)) vehicle.TimeScale = factor;
    }
}
