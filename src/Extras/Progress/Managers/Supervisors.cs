/*
 * Creates a numeric capacity parameter for each of three materials as soon as the object is
 * constructed, each under a text name equal to its property's. A separate asset holds a plain list
 * of value formulas.
 */
using Engine;
using Varrow.Idle;

/// <summary>A manager of the workshop's stores can hold more of each material.</summary>
public sealed class ConstructionStorageSupervisorParameters : SupervisorParameters
{
    public ConstructionStorageSupervisorParameters()
    {
        ResourceCapacity_Brackwen = Number("ResourceCapacity_Brackwen");
        ResourceCapacity_Nail = Number("ResourceCapacity_Nail");
        ResourceCapacity_Paint = Number("ResourceCapacity_Paint");
    }

    public IParameter ResourceCapacity_Brackwen { get; }

    public IParameter ResourceCapacity_Nail { get; }

    public IParameter ResourceCapacity_Paint { get; }
}

public sealed class ConstructionResourceCapacityConfig : AuthoredAsset
{
    public List<AbstractFormula> valueFormulas = [];
}
