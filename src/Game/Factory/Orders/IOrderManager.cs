namespace Brackwen.OrderFeature;

/// <summary>The orders of a world.</summary>
public interface IOrderManager
{
    /// <summary>Null without boosters.</summary>
    IOrderBoosterModule? OrderBoosterModule { get; }
}
