using Engine;
using OstrelExtra.Composition;

namespace Items;

/// <summary>What characters can wear.</summary>
[DeclaredOnly]
public sealed class ItemSystem : ComposedSO;
