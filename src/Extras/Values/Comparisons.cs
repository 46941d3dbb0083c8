namespace OstrelExtra.DataArchitecture;

/// <summary>Two numbers and how they should stand to each other. Tells when that begins or ceases to hold.</summary>
public interface IComparison
{
    ComparisonOperator Relation { get; set; }
    double A { get; set; }
    double B { get; set; }
    bool IsTrue { get; }
    Action? OnResultChanged { get; set; }
    void InvokeOnResultChanged();
}

public abstract class AComparison : IComparison
{
    private bool? _isTrue;

    public ComparisonOperator Relation { get => _Relation; set => Change(static (c, relation) => c._Relation = relation, value); }
    public double A { get => _A; set => Change(static (c, a) => c._A = a, value); }
    public double B { get => _B; set => Change(static (c, b) => c._B = b, value); }

    public bool IsTrue => _isTrue ??= Relation.IsTrue(A, B);

    public Action? OnResultChanged { get; set; }

    protected abstract ComparisonOperator _Relation { get; set; }
    protected abstract double _A { get; set; }
    protected abstract double _B { get; set; }

    public void InvokeOnResultChanged()
    {
        _isTrue = null;
        OnResultChanged?.Invoke();
    }

    private void Change<T>(Action<AComparison, T> set, T value)
    {
        using ComparisonChangeCheck check = new(this);
        set(this, value);
        _isTrue = null;
    }
}

/// <summary>Tells of a new result when a change is over.</summary>
public readonly struct ComparisonChangeCheck(IComparison icomp) : IDisposable
{
    private readonly bool _prevTrue = icomp.IsTrue;

    public void Dispose()
    {
        if (icomp.IsTrue != _prevTrue) icomp.InvokeOnResultChanged();
    }
}

public sealed class Comparison : AComparison
{
    public ComparisonOperator relation = ComparisonOperator.Equal;
    public double a;
    public double b;

    protected override ComparisonOperator _Relation { get => relation; set => relation = value; }
    protected override double _A { get => a; set => a = value; }
    protected override double _B { get => b; set => b = value; }
}

/// <summary>
/// Compares numbers that change by themselves. Between <see cref="Setup"/> and <see cref="CleanUp"/> it tells of each of their changes,
/// also if the result stays.
/// </summary>
public sealed class ValueComparison<TA, TB> : AComparison where TA : ValueWrapper, new() where TB : ValueWrapper, new()
{
    public ComparisonOperator relation = ComparisonOperator.Equal;
    public TA a = new();
    public TB b = new();

    private readonly Listening _listening = new();

    protected override ComparisonOperator _Relation { get => relation; set => relation = value; }

    // They belong to whoever has them.
    protected override double _A { get => a.Value; set { } }
    protected override double _B { get => b.Value; set { } }

    public void Setup()
    {
        CleanUp();
        a.Setup();
        b.Setup();
        _listening.Begin(a, InvokeOnResultChanged);
        _listening.Begin(b, InvokeOnResultChanged);
        InvokeOnResultChanged();
    }

    public void CleanUp()
    {
        _listening.End();
        a.CleanUp();
        b.CleanUp();
    }
}
