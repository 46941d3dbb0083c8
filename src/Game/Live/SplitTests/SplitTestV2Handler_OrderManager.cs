using Brackwen.OrderFeature;
using Engine;

namespace Brackwen.SplitTestV2Feature;

/// <summary>Decides how the player orders: three offers at a time, or places that fill by themselves.</summary>
public sealed class SplitTestV2Handler_OrderManager : SplitTestV2Handler
{
    public List<Entry> entries = [];

    protected override void DoHandle(int currentGroupIndex)
    {
        if (entries.Count == 0) Logger.Error<SplitTestV2Handler_OrderManager>("No entries defined for OrderManager handling.");
        foreach (Entry entry in entries)
        {
            int count = entry.groupIndexToManagerTargetType.Count;
            if (currentGroupIndex < 0 || currentGroupIndex >= count)
            {
                Logger.Error<SplitTestV2Handler_OrderManager>(
                    "Invalid group index {0} for {1}. Expected range: 0-{2}", currentGroupIndex, entry.system, count - 1);
                // Without any choice nobody could order.
                entry.system.SetOrderManager(OrderSystemManagerTargetType.V1);
                continue;
            }
            entry.system.SetOrderManager(entry.groupIndexToManagerTargetType[currentGroupIndex]);
            Logger.Log<SplitTestV2Handler_OrderManager>("Set OrderManager for {0} to {1}", entry.system, entry.system.GetActiveOrderManager());
        }
    }

    public sealed class Entry
    {
        [Needed] public OrderSystem system = null!;

        /// <summary>Which manager each group gets, by the group's index.</summary>
        public List<OrderSystemManagerTargetType> groupIndexToManagerTargetType = [];
    }
}
