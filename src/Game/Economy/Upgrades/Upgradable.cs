using Engine;
using GameFrameworkV1;

namespace Varrow.Idle;

/// <summary>Has levels that the player buys one by one or many at once.</summary>
[DeclaredOnly]
public class Upgradable : AssetContent
{
    public event Action<Upgradable>? OnUpgraded { add { } remove { } }

    public event Action<Upgradable>? OnChanged { add { } remove { } }

    public event Action<Upgradable>? ConstraintChanged { add { } remove { } }

    public Currency Currency => Currency.Gold;

    public int CurrentLevel => 0;

    public int MaxLevel => 0;

    public bool MaxUpgraded => false;

    /// <summary>Of the next level; 0 if there is none.</summary>
    public double Price => 0;

    public UpgradeConstraint.Constraint? NextConstraint => null;

    public MicroBoosts? MicroBoosts => null;

    public MicroBoost? NextMicroBoost => null;

    public MicroBoost? LastMicroBoost => null;

    /// <summary>Takes no money: the caller pays what is returned.</summary>
    public virtual double Upgrade() => 0;
}
