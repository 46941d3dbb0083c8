using Engine;

namespace Varrow;

/// <summary>Compares one number of something with another.</summary>
[DeclaredOnly]
public sealed class ValueCondition
{
    public event Action<ValueCondition>? Changed { add { } remove { } }

    /// <summary>What is watched has numbers.</summary>
    public bool Valid => false;

    public IValueTrigger? Target => null;

    public int Category => 0;

    public double Value => 0;

    public double CurrentValue => 0;

    /// <summary>Also if there is nothing to compare.</summary>
    public bool NoneOrMeets => !Valid || Meets();

    public string Description => "";

    public void Setup() { }

    public void TearDown() { }

    public bool Meets() => false;
}
