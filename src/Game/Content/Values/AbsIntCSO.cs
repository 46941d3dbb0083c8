using Engine;

namespace OstrelExtra.Composition;

/// <summary>Another number without its sign.</summary>
public sealed class AbsIntCSO : IntCSO
{
    [Authored, Needed] private IntCSO _value = null!;

    public override int Value => _value.Value is var value && value < 0 ? unchecked(-value) : value;

    protected override bool DoHasPersistentData => false;
}
