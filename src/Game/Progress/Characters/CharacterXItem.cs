using Engine;
using OstrelExtra.Composition;

namespace CharacterXItem;

/// <summary>A character, what it wears and what lies in its wardrobe.</summary>
[DeclaredOnly]
public sealed class CharacterXItem : ComposedSO;
