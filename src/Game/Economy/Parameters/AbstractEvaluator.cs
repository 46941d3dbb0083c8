using Engine;

namespace Varrow.Idle;

/// <summary>A parameter made of others.</summary>
[DeclaredOnly]
public abstract class AbstractEvaluator(string name) : IParameter
{
    public event Action<IParameter>? Changed { add { } remove { } }

    public string Name { get; set; } = name;

    /// <summary>It cannot be set.</summary>
    public double Value { get => 0; set { } }

    public string Description => Name;

    public void Add(IParameter parameter) { }

    public void Remove(IParameter parameter) { }

    public void RemoveAll() { }
}
