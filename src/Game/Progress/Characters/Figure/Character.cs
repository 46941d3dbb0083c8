using Engine;
using OstrelExtra.Composition;

namespace Characters;

/// <summary>Who wears it all.</summary>
[DeclaredOnly]
public sealed class Character : ComposedSO
{
    protected override bool DoHasPersistentData => false;
}
