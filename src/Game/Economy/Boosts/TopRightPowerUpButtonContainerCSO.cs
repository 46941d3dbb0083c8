using Engine;
using OstrelExtra.Composition;

/// <summary>Boosts that are offered on the main screen.</summary>
[DeclaredOnly]
public sealed class TopRightPowerUpButtonContainerCSO : ContainerCSO;
