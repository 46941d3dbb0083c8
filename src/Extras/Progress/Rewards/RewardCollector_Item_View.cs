/// <summary>Shows a collector of things to wear, and how rare they can be.</summary>
public sealed class RewardCollector_Item_View : RewardCollectorView
{
    public double EpicChance => Items?.EpicChance ?? 0;

    public double RareChance => Items?.RareChance ?? 0;

    public double CommonChance => Items?.CommonChance ?? 0;

    public double NextEpicChance => Items?.NextEpicChance ?? 0;

    public double NextRareChance => Items?.NextRareChance ?? 0;

    public double NextCommonChance => Items?.NextCommonChance ?? 0;

    private RewardCollector_Item? Items => Data as RewardCollector_Item;

    protected override void Follow(RewardCollector data)
    {
        base.Follow(data);
        if (data is not RewardCollector_Item items) return;
        Listen(items.ChancesChangedEvent, TriggerChanged_Dynamic);
    }
}
