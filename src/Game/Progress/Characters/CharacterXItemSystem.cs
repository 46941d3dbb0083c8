using Engine;
using OstrelExtra.Composition;

/// <summary>Characters and what they wear.</summary>
[DeclaredOnly]
public sealed class CharacterXItemSystem : ComposedSO;
