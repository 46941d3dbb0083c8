using Engine;
using GameFrameworkV1;

namespace Varrow.Idle;

public interface IEvaluator
{
    double Evaluate();
}

/// <summary>A parameter made of any number of others. It reckons only when it is read after a change.</summary>
public abstract class AbstractEvaluator(string name) : NamedParameter(name), IEvaluator
{
    private readonly List<IParameter> _parameters = [];
    private bool _isOld = true;
    private double _value;

    public IReadOnlyList<IParameter> Parameters => _parameters;

    /// <summary>Reckoned from the members; setting it is an error.</summary>
    public override double Value { get => Evaluate(); set => Log.Error("Setting value for Evaluator is not allowed"); }

    /// <summary>The description with all members that contribute.</summary>
    public virtual string LongDescription => Description;

    public double Evaluate()
    {
        if (!_isOld) return _value;
        _value = Evaluate(_parameters, _value);
        _isOld = false;
        return _value;
    }

    /// <summary>Adds a parameter. Adding it twice changes nothing.</summary>
    public void Add(IParameter parameter)
    {
        if (ContainParameter(parameter))
        {
            Log.Error($"[{Description}] already contains {parameter.Description}");
            return;
        }
        parameter.OnValueChanged += OnSourceChanged;
        _parameters.Add(parameter);
        OnSourceChanged();
    }

    public void Remove(IParameter parameter)
    {
        parameter.OnValueChanged -= OnSourceChanged;
        _parameters.Remove(parameter);
        OnSourceChanged();
    }

    public void RemoveAll()
    {
        foreach (IParameter parameter in _parameters) parameter.OnValueChanged -= OnSourceChanged;
        _parameters.Clear();
        OnSourceChanged();
    }

    public bool ContainParameter(IParameter parameter) => _parameters.Contains(parameter);

    protected override void OnSourceChanged()
    {
        _isOld = true;
        InvokeValueChanged();
    }

    /// <param name="last">The result before the change.</param>
    protected abstract double Evaluate(List<IParameter> members, double last);

    protected string Describe(string head) => $"{head}({string.Join(',', _parameters.Select(p => p.Description))})";
}

public class SumEvaluator(string name = "") : AbstractEvaluator(name)
{
    public override string LongDescription => Describe("SUM");

    protected override double Evaluate(List<IParameter> members, double last) => members.Sum();
}

/// <summary>A sum that begins with a constant, such as a multiplier of 1 to which boosts are added.</summary>
public sealed class OneSumEvaluator : SumEvaluator
{
    private readonly Parameter _constant = new("Constant", 1);

    public OneSumEvaluator(string name = "") : base(name) => Add(_constant);

    public OneSumEvaluator(double value) : this() => ConstValue = value;

    public double ConstValue { get => _constant.Value; set => _constant.Value = value; }
}

public class ProductEvaluator(string name = "") : AbstractEvaluator(name)
{
    public override string LongDescription => Describe("Product");

    protected override double Evaluate(List<IParameter> members, double last) => members.Product();
}

/// <summary>Adds up what each multiplier gives beyond 1, so that two doublings make three. What is below 1 does not count.</summary>
public sealed class AdaptProductEvaluator(string name = "") : AbstractEvaluator(name)
{
    public override string LongDescription => Describe("SUM");

    protected override double Evaluate(List<IParameter> members, double last) =>
        members.Combine(1, static (factor, value) => factor + Math.Max(value - 1, 0));
}

/// <param name="defaultValue">The result while there are no members.</param>
public sealed class MaxEvaluator(string name, double defaultValue) : AbstractEvaluator(name)
{
    public MaxEvaluator(string name = "") : this(name, double.MinValue) { }

    public override string LongDescription => Describe("MAX");

    protected override double Evaluate(List<IParameter> members, double last) =>
        members.Count == 0 ? defaultValue : members.Combine(double.MinValue, static (greatest, value) => value > greatest ? value : greatest);
}

/// <summary>The average of all that are not 0.</summary>
public sealed class NonZeroAverageEvaluator(string name = "") : AbstractEvaluator(name)
{
    protected override double Evaluate(List<IParameter> members, double last) =>
        members.Combine(0, static (count, value) => value == 0 ? count : count + 1) is var count and not 0 ? members.Sum() / count : 0;
}

/// <summary>The first that is not 0. If none is, the last result stays.</summary>
public sealed class FirstNonZeroEvaluator(string name = "") : AbstractEvaluator(name)
{
    protected override double Evaluate(List<IParameter> members, double last) =>
        members.Combine(0, static (first, value) => first == 0 ? value : first) is var first and not 0 ? first : last;
}

/// <summary>A parameter made of two others. It reckons at every reading.</summary>
public abstract class TwoParamsEvaluator : NamedParameter
{
    private IParameter? _a, _b;

    protected TwoParamsEvaluator(string name, IParameter a, IParameter b) : base(name) => (A, B) = (a, b);

    /// <summary>Exchanging it tells nobody, as with the other one.</summary>
    public IParameter A { get => _a!; set => Follow(ref _a, value); }

    public IParameter B { get => _b!; set => Follow(ref _b, value); }

    /// <summary>Reckoned from the two sources; setting it does nothing.</summary>
    public override double Value { get => Evaluate(A.Value, B.Value); set { } }

    public override string Description => $"{Name} ({GetType().FullName}, A={A.Name}, B={B.Name})";

    protected abstract double Evaluate(double a, double b);
}

public sealed class SubtractEvaluator(string name, IParameter a, IParameter b) : TwoParamsEvaluator(name, a, b)
{
    protected override double Evaluate(double a, double b) => a - b;
}

public sealed class DivEvaluator(string name, IParameter a, IParameter b) : TwoParamsEvaluator(name, a, b)
{
    protected override double Evaluate(double a, double b) => a / b;
}
