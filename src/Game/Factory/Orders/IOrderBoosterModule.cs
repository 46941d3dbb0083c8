namespace Brackwen.OrderFeature;

public interface IOrderBoosterModule
{
    /// <summary>So many of the next orders come without waiting.</summary>
    void AddInstantOrdering(int count);
}
