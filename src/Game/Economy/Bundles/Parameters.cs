using GameFrameworkV1;

namespace Varrow.Idle;

/// <summary>
/// The parameters of one thing by name. Its class makes them in the constructor, so they are there for everyone from the
/// beginning; activators connect them with those of other things.
/// </summary>
public abstract class Parameters : AssetContent, IParameterContainer
{
    /// <summary>Activators that are on for as long as the feature that owns the parameters.</summary>
    public List<Activator> activators = [];

    /// <summary>Activators that are switched on when their condition is met.</summary>
    public List<ConditionalActivator> conditionalActivators = [];

    private readonly Dictionary<string, IParameter> _parameters = [];
    private bool _hasSetup;

    public IReadOnlyList<string> Keys => [.. _parameters.Keys];

    public IParameter? Get(string key) => _parameters.GetValueOrDefault(key);

    /// <summary>For contents that connect the parameters before their bundle has woken up.</summary>
    public void ExternalRequestSetup()
    {
        if (_hasSetup) return;
        _hasSetup = true;
        Setup();
    }

    /// <summary>Descriptions then say to whom the parameters belong. Their keys stay.</summary>
    /// <param name="propertyOnly">Leaves out parameters that the class doesn't offer as properties.</param>
    public void Prefix(string prefix, bool propertyOnly)
    {
        IEnumerable<IParameter> named = propertyOnly
            ? GetType().GetProperties().Where(p => p.PropertyType.IsAssignableTo(typeof(IParameter)))
                .Select(p => p.GetValue(this)).OfType<IParameter>()
            : _parameters.Values;
        foreach (IParameter parameter in named.Distinct())
            parameter.Name = propertyOnly ? $"[{prefix}] {parameter.Name}" : $"[{prefix} {parameter.Name}]";
    }

    public void Activate(bool active)
    {
        foreach (Activator activator in activators) activator.Activate(active);
    }

    /// <summary>Judges all conditions, and watches those that are not met yet.</summary>
    public void ConditionalParametersActivation()
    {
        foreach (ConditionalActivator activator in conditionalActivators) activator.Begin();
    }

    public void DeactivateConditionalActivators()
    {
        foreach (ConditionalActivator activator in conditionalActivators) activator.Deactivate();
    }

    protected virtual void Setup()
    {
        foreach (ConditionalActivator activator in conditionalActivators) activator.Setup();
    }

    protected virtual void TearDown()
    {
        Activate(false);
        foreach (ConditionalActivator activator in conditionalActivators) activator.TearDown();
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        ExternalRequestSetup();
    }

    protected override void DoStop()
    {
        base.DoStop();
        if (!_hasSetup) return;
        _hasSetup = false;
        TearDown();
    }

    /// <summary>Adds a parameter. From now on, its name is its key.</summary>
    protected T Add<T>(T parameter) where T : IParameter
    {
        _parameters.Add(parameter.Name, parameter);
        return parameter;
    }

    protected T Add<T>(T evaluator, params ReadOnlySpan<IParameter> members) where T : AbstractEvaluator
    {
        foreach (IParameter member in members) evaluator.Add(member);
        _parameters.Add(evaluator.Name, evaluator);
        return evaluator;
    }

    protected Parameter Number(string key, double value = 0) => Add(new Parameter(key, value));

    protected ConstantParameter Constant(string key, double value) => Add(new ConstantParameter(key, value));

    protected BridgeParameter Bridge(string key, double defaultValue = 0) => Add(new BridgeParameter(key, defaultValue));

    protected SumEvaluator Sum(string key, params ReadOnlySpan<IParameter> members) => Add(new SumEvaluator(key), members);

    protected ProductEvaluator Product(string key, params ReadOnlySpan<IParameter> members) => Add(new ProductEvaluator(key), members);
}
