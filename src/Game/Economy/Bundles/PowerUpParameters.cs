namespace Varrow.Idle;

/// <summary>How strong a boost is and for how many seconds it runs.</summary>
public sealed class PowerUpParameters : Parameters
{
    public PowerUpParameters()
    {
        BaseFactor = Number("BaseFactor");
        Factor = Product("Factor", BaseFactor);
        BaseDuration = Add(new IAAInterceptBaseParameter("BaseDuration", 0));
        AddDuration = Sum("AddDuration");
        Duration = Product("Duration", Sum("AddedDuration", BaseDuration, AddDuration));
        BaseMaxAccDuration = Add(new IAAInterceptBaseParameter("BaseMaxAccDuration", 0));
        MaxAccDuration = Product("MaxAccDuration", Sum("AddedMaxAccDuration", BaseMaxAccDuration, Sum("AddMaxAccDuration")));
    }

    public IParameter BaseFactor { get; }

    public AbstractEvaluator Factor { get; }

    public IAAInterceptBaseParameter BaseDuration { get; }

    public AbstractEvaluator AddDuration { get; }

    public AbstractEvaluator Duration { get; }

    public IAAInterceptBaseParameter BaseMaxAccDuration { get; }

    /// <summary>How much time can be won in advance; without limit below 0.</summary>
    public AbstractEvaluator MaxAccDuration { get; }
}
