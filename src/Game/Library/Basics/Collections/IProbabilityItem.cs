namespace KZRA.Core;

public interface IProbabilityItem
{
    /// <summary>The chance to be picked, in proportion to the others; at 0 or less there is none.</summary>
    double Weight { get; }
}
