using Engine;

namespace OstrelExtra.Composition;

// A bridge stands for another value: many can read it, and only one place says where it leads.

public sealed class BridgeBoolCSO : BoolCSO
{
    public BoolCSO? bridgeValue;

    public override bool Value => bridgeValue.OrNull()?.Value ?? false;

    protected override IEnumerable<ValueCSO?> Sources => [bridgeValue];
}

public sealed class BridgeIntCSO : IntCSO
{
    public IntCSO? bridgeValue;

    public override int Value => bridgeValue.OrNull()?.Value ?? 0;

    protected override IEnumerable<ValueCSO?> Sources => [bridgeValue];
}

public sealed class BridgeDoubleCSO : DoubleCSO
{
    public DoubleCSO? bridgeValue;

    public override double Value => bridgeValue.OrNull()?.Value ?? 0;

    protected override IEnumerable<ValueCSO?> Sources => [bridgeValue];
}

public sealed class BridgeStringCSO : StringCSO
{
    public StringCSO? bridgeValue;

    public override string? Value => bridgeValue.OrNull()?.Value;

    protected override IEnumerable<ValueCSO?> Sources => [bridgeValue];
}

/// <summary>For the values that features bring.</summary>
public abstract class BridgeValueCSO<TValue, TCSO> : ValueCSO<TValue?> where TCSO : ValueCSO<TValue>
{
    public TCSO? bridgeValue;

    public override TValue? Value => bridgeValue.Exists() ? bridgeValue.Value : default;

    public override double NumberValue => bridgeValue.OrNull()?.NumberValue ?? 0;

    protected override IEnumerable<ValueCSO?> Sources => [bridgeValue];
}

/// <summary>One of two texts. Changes of the texts themselves are no news.</summary>
public sealed class SwitchStringCSO : StringCSO
{
    public StringCSO? stringFalse, stringTrue;
    [Needed] public BoolCSO switchBool = null!;

    public override string? Value => (switchBool.Value ? stringTrue : stringFalse).OrNull()?.Value;

    protected override IEnumerable<ValueCSO?> Sources => [switchBool];
}
