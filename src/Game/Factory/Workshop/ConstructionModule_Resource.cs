using Engine;

/// <summary>The materials of a workshop.</summary>
[DeclaredOnly]
public sealed class ConstructionModule_Resource
{
    /// <param name="change">Negative to take away.</param>
    /// <param name="placement">Where it comes from, for reports.</param>
    public void ChangeResourceAmount(ResourceType type, double change, string placement) { }
}
