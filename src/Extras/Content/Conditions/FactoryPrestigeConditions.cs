using Varrow.Idle;

namespace OstrelExtra.Composition;

/// <summary>Knows which factory it is about.</summary>
public interface IFactoryTargeting
{
    bool GetTarget(out World? world, out int prestigeIndex);
}

/// <summary>Depends on the factory level of a world.</summary>
public abstract class AFactoryPrestigeCondition : ACheckedConditionCSO
{
    /// <summary>The world whose level counts; the condition's own, if left out.</summary>
    public World? specificWorld;

    protected World? TargetWorld => specificWorld ?? WorldIfAny;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(TargetWorld?.OnPrestiged, CheckCondition);
    }
}

/// <summary>Met from one factory to another, both included.</summary>
public sealed class FactoryPrestigeInsideRangeCondition : AFactoryPrestigeCondition
{
    public int min, max;

    public override string GetConditionText() => "";

    protected override bool CalculateCondition() => TargetWorld is { } world && world.PrestigeIndex >= min && world.PrestigeIndex <= max;
}

/// <summary>Met from one factory on, or only there.</summary>
public sealed class FactoryPrestigeRequiredCondition : AFactoryPrestigeCondition, IFactoryTargeting
{
    public int index;
    public bool exact;

    public override string? GetConditionText() => base.GetConditionText()
        ?? string.Format(T._("Manager/Require X"), TargetWorld?.PrestigeContainer.TitleOf(index) ?? "???");

    public bool GetTarget(out World? world, out int prestigeIndex)
    {
        (world, prestigeIndex) = (TargetWorld, index);
        return true;
    }

    protected override bool CalculateCondition() =>
        TargetWorld is { } world && (exact ? world.PrestigeIndex == index : world.PrestigeIndex >= index);
}

/// <summary>What a factory is called.</summary>
public sealed class TargetFactoryNameCSO : StringCSO
{
    /// <summary>Goes before the two others.</summary>
    public IFactoryTargeting? targeting;

    public World? targetWorld;
    public int targetIndex;

    public override string? Value
    {
        get
        {
            (World? world, int index) = (targetWorld, targetIndex);
            if (targeting != null && !targeting.GetTarget(out world, out index)) return null;
            return world?.PrestigeContainer.TitleOf(index);
        }
    }
}
