using Engine;

[DeclaredOnly]
public sealed class ConstructionSite;
