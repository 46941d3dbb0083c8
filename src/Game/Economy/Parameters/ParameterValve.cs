namespace Varrow.Idle;

/// <summary>Lets one parameter set another while it is open.</summary>
public sealed class ParameterValve(IParameter source, IParameter target)
{
    private double lastTargetValue;

    public IParameter Source { get; set; } = source;

    public IParameter Target { get; set; } = target;

    public void Release()
    {
        lastTargetValue = Target.Value;
        Source.OnValueChanged -= OnSourceChanged;
        Source.OnValueChanged += OnSourceChanged;
        Target.Value = Source.Value;
    }

    /// <summary>The target gets back the value that it had before.</summary>
    public void Block() => Block(lastTargetValue);

    public void Block(double lastDrop)
    {
        Source.OnValueChanged -= OnSourceChanged;
        Target.Value = lastDrop;
    }

    private void OnSourceChanged() => Target.Value = Source.Value;
}
