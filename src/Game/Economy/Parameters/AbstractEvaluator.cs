using Engine;

namespace Varrow.Idle;

/// <summary>A parameter made of any number of others. It reckons only when it is read after a change.</summary>
public abstract class AbstractEvaluator(string name) : NamedParameter(name), IEvaluator
{
    private readonly List<IParameter> parameters = [];
    private bool dirty = true;
    private double value;

    public IReadOnlyList<IParameter> Parameters => parameters;

    /// <summary>It cannot be set.</summary>
    public override double Value { get => Evaluate(); set => Log.Error("Setting value for Evaluator is not allowed"); }

    /// <summary>With all members.</summary>
    public virtual string LongDescription => Description;

    public double Evaluate()
    {
        if (!dirty) return value;
        value = Evaluate(parameters, value);
        dirty = false;
        return value;
    }

    /// <summary>A parameter counts once.</summary>
    public void Add(IParameter parameter)
    {
        if (ContainParameter(parameter))
        {
            Log.Error($"[{Description}] already contains {parameter.Description}");
            return;
        }
        parameter.OnValueChanged += OnSourceChanged;
        parameters.Add(parameter);
        OnSourceChanged();
    }

    public void Remove(IParameter parameter)
    {
        parameter.OnValueChanged -= OnSourceChanged;
        parameters.Remove(parameter);
        OnSourceChanged();
    }

    public void RemoveAll()
    {
        foreach (IParameter parameter in parameters) parameter.OnValueChanged -= OnSourceChanged;
        parameters.Clear();
        dirty = true;
        InvokeValueChanged();
    }

    public bool ContainParameter(IParameter parameter) => parameters.Contains(parameter);

    protected override void OnSourceChanged()
    {
        dirty = true;
        InvokeValueChanged();
    }

    /// <param name="last">The result before the change.</param>
    protected abstract double Evaluate(List<IParameter> members, double last);

    protected string Describe(string head) => $"{head}({string.Join(',', parameters.Select(p => p.Description))})";
}
