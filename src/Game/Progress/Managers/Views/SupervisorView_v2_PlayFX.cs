using Engine;
using Varrow.Idle;

namespace SupervisorV2.Views;

/// <summary>Shows that a manager was hired or has learnt. What happens out of sight is made up for.</summary>
public sealed class SupervisorView_v2_PlayFX : SupervisorView_v2
{
    [Needed] public UpgradeFX effect = null!;

    private double _cachedLevelIndex;
    private bool _cachedIsUnlocked;

    public void TryPlayFX()
    {
        if (GrowthModule is not { } growth || !Object.ActiveInScene) return;
        bool isBetter = (growth.Unlockable.IsUnlocked.Value && !_cachedIsUnlocked) || growth.Levelable.LevelIndex.Value > _cachedLevelIndex;
        Remember(growth);
        if (isBetter) effect.Upgrade();
    }

    protected override void Follow(Supervisor data)
    {
        SupervisorGrowthModule growth = data.GrowthModule;
        Remember(growth);
        Listen(growth.Unlockable.IsUnlocked, TryPlayFX);
        Listen(growth.Levelable.LevelIndex, TryPlayFX);
        EndWith(effect.StopAnimation);
    }

    protected override void OnEnabled() => TryPlayFX();

    private void Remember(SupervisorGrowthModule growth) =>
        (_cachedIsUnlocked, _cachedLevelIndex) = (growth.Unlockable.IsUnlocked.Value, growth.Levelable.LevelIndex.Value);
}
