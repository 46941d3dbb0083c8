using Engine;
using OstrelExtra.Composition;

[DeclaredOnly]
public sealed class WorldShop : ComposedSO;
