using Engine;

/// <summary>Gets everything ready that the game scene needs, then opens it.</summary>
[DeclaredOnly]
public sealed class Launcher : SceneComponent;
