using Engine;

namespace Varrow.Idle;

/// <summary>One of two parameters: the first while the condition is above 0.</summary>
public sealed class TernaryEvaluator(string name) : NamedParameter(name)
{
    private const float Threshold = 1e-5f;

    private IParameter? _condition, _a, _b;

    public TernaryEvaluator(string name, IParameter condition, IParameter a, IParameter b) : this(name) =>
        (Condition, A, B) = (condition, a, b);

    /// <summary>Exchanging it tells nobody, as with the two others.</summary>
    public IParameter? Condition { get => _condition; set => Follow(ref _condition, value); }

    public IParameter? A { get => _a; set => Follow(ref _a, value); }

    public IParameter? B { get => _b; set => Follow(ref _b, value); }

    /// <summary>It cannot be set.</summary>
    public override double Value
    {
        get => (_condition!.Value > Threshold ? _a! : _b!).Value;
        set => Log.Error($"{Name}: setter is not allowed");
    }

    public override string Description =>
        $"{Name} ({GetType().FullName}, Condition = {Condition?.Name}, A={A?.Name}, B={B?.Name})";
}
