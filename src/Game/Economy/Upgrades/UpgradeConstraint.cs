using Engine;
using KZRA.Core.CallbackLists;

namespace Varrow.Idle;

/// <summary>What must be reached elsewhere before certain levels can be bought.</summary>
public sealed class UpgradeConstraint
{
    public List<Constraint> constraints = [];

    /// <summary>Something has moved that a coming level depends on.</summary>
    public CallbackList Changed { get; set; } = new();

    public void Setup(EngineObject parent)
    {
        foreach (Constraint constraint in constraints)
        {
            constraint.condition.Setup();
            if (constraint.Valid) constraint.Register(OnTargetValueChanged, true);
            else Logger.Error<UpgradeConstraint>("Invalid constraint of level {0} on {1}", constraint.level, parent);
        }
    }

    public void TearDown()
    {
        foreach (Constraint constraint in constraints)
        {
            constraint.Register(OnTargetValueChanged, false);
            constraint.condition.TearDown();
        }
    }

    /// <summary>Watches only what is still to come.</summary>
    public void UpdateLevel(int level)
    {
        foreach (Constraint constraint in constraints)
        {
            constraint.Register(OnTargetValueChanged, false);
            if (constraint.level >= level) constraint.Register(OnTargetValueChanged, true);
        }
    }

    /// <summary>Null if the level has none.</summary>
    public Constraint? GetConstraint(int level)
    {
        foreach (Constraint constraint in constraints)
            if (constraint.level == level) return constraint;
        return null;
    }

    public bool Meets(int level) => GetConstraint(level)?.Meets != false;

    public string? ConstraintString(int level) => GetConstraint(level)?.Description;

    private void OnTargetValueChanged(int category, double value) => Changed.Invoke();

    public sealed class Constraint
    {
        /// <summary>The one that cannot be bought before.</summary>
        public int level;

        [Needed] public ValueCondition condition = null!;

        public string Description => condition.Description;

        public bool Meets => condition.Meets();

        public bool Valid => condition.Valid;

        /// <summary>Listens to everything that the condition's target tells.</summary>
        public void Register(Action<int, double> listener, bool register)
        {
            if (condition.Target is not { } target) return;
            if (register) target.ValueChanged += listener;
            else target.ValueChanged -= listener;
        }
    }
}
