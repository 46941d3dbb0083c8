using Engine;

namespace OstrelExtra.Composition;

/// <summary>One of two texts. Changes of the texts themselves are no news.</summary>
public sealed class SwitchStringCSO : StringCSO
{
    public StringCSO? stringFalse, stringTrue;
    [Needed] public BoolCSO? switchBool;

    public override string? Value => (switchBool.OrNull()?.Value == true ? stringTrue : stringFalse).OrNull()?.Value;

    protected override IEnumerable<ValueCSO?> Sources => [switchBool];

    protected override bool DoHasPersistentData => false;
}
