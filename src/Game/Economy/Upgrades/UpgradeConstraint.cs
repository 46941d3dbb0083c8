using Engine;

namespace Varrow.Idle;

/// <summary>What must be reached before a level can be bought.</summary>
[DeclaredOnly]
public sealed class UpgradeConstraint
{
    public sealed class Constraint
    {
        public int level;
        public ValueCondition? condition;

        public bool Meets => false;

        public string Description => "";
    }
}
