namespace GameFrameworkV1;

/// <summary>A flag with a text for the player: what is still missing.</summary>
public interface ICondition
{
    IBool IsMet { get; }
    IString ConditionString { get; }
}
