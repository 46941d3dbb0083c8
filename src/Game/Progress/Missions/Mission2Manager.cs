using Engine;
using OstrelExtra.Composition;

/// <summary>The missions of a world.</summary>
[DeclaredOnly]
public sealed class Mission2Manager : ComposedSO;
