using Engine;

namespace Varrow.Idle;

/// <summary>Lets the player see in the world what they have bought levels of.</summary>
public abstract class UpgradeFollower : SceneComponent
{
    [Needed] public Upgradable upgradable = null!;

    protected override void OnEnabled()
    {
        upgradable.OnUpgraded += OnUpgraded;
        Refresh(isNew: false);
    }

    protected override void OnDisabled() => upgradable.OnUpgraded -= OnUpgraded;

    /// <param name="isNew">The player has bought it just now.</param>
    protected abstract void Refresh(bool isNew);

    private void OnUpgraded(Upgradable upgraded) => Refresh(isNew: true);
}
