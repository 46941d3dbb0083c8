using OstrelExtra.Composition;

/// <summary>The root of what a world is composed of.</summary>
public sealed class WorldCompositions : ComposedSO;
