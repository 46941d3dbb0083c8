using Engine;
using OstrelExtra.Composition;

namespace Brackwen.OrderFeature;

/// <summary>Stands for the first set whose condition holds at the moment.</summary>
public sealed class Order2GeneratorSupport_ProductConfigSet_Proxy : Order2GeneratorSupport_ProductConfigSet
{
    public List<_Entry> entries = [];

    protected override IReadOnlyList<Order2GeneratorSupport_ProductConfig> DoGetProductConfigs() =>
        entries.Find(static entry => entry.condition.Value)?.configSet.GetProductConfigs() ?? [];

    public sealed class _Entry
    {
        [Needed] public Order2GeneratorSupport_ProductConfigSet configSet = null!;
        [Needed] public BoolCSO condition = null!;
    }
}
