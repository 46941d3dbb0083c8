using Brackwen.OrderFeature;
using GameFrameworkV1;
using Varrow;

namespace Brackwen.StatisticsFeature;

/// <summary>Counts what happens in all worlds together. Features tell it; conditions name a count by its number.</summary>
public sealed class UniversalStatistics : AssetContent, IValueTrigger
{
    private enum Count
    {
        _UNUSED_ = 0,
        DiamondSpent = 1,
        InAppsPurchased = 2,
        OpenChest_Free = 3,
        OpenChest_Premium = 4,
        OpenChest_Biz = 5,
        OpenChest_Workshop = 6,
        OpenChest_Village = 7,
        OpenChest_Blueprint = 8,
        OpenChest_Legendary = 9,
        OrdersCompleted = 10,
        SupervisorUpgradeTimes = 11,

        /// <summary>Stays as it was loaded: there are no minigames.</summary>
        MinigamesCompleted = 12,
    }

    private static readonly string[] Names = Enum.GetNames<Count>();

    private readonly double[] _counts = new double[Names.Length];

    public event Action<int, double>? ValueChanged;

    public IReadOnlyList<string> CategoryNames => Names;

    public double GetValue(int category) => _counts.ElementAtOrDefault(category);

    public string GetDescription(int category, double value) => $"{Names[category]}: {value}";

    public void OnSpendDiamond(double amount) => Add(Count.DiamondSpent, amount);

    public void OnInAppPurchase() => Add(Count.InAppsPurchased);

    /// <summary>Counts a chest. Kinds that are not listed here, such as those of missions, don't count.</summary>
    public void OnChestOpened(ChestType type)
    {
        Count count = type switch
        {
            ChestType.Free => Count.OpenChest_Free,
            ChestType.Golden or ChestType.RvFakeGolden => Count.OpenChest_Premium,
            ChestType.Biz => Count.OpenChest_Biz,
            ChestType.Workshop => Count.OpenChest_Workshop,
            ChestType.Village => Count.OpenChest_Village,
            ChestType.Blueprint => Count.OpenChest_Blueprint,
            ChestType.Legendary => Count.OpenChest_Legendary,
            _ => Count._UNUSED_,
        };
        if (count != Count._UNUSED_) Add(count);
    }

    public void OnOrderCompleted(Order order)
    {
        if (order.IsForPlayer) Add(Count.OrdersCompleted);
    }

    public void OnSupervisorUpgraded(Supervisor sup, int count) => Add(Count.SupervisorUpgradeTimes, count);

    protected override void DoReset()
    {
        base.DoReset();
        Array.Clear(_counts);
    }

    protected override void DoResume()
    {
        base.DoResume();
        for (int category = 0; category < Names.Length; category++) ValueChanged?.Invoke(category, _counts[category]);
    }

    protected override void DoSave(PersistentData data)
    {
        for (int i = 1; i < Names.Length; i++)
        {
            if ((Count)i == Count.DiamondSpent) data.Set(KeyOf(i), _counts[i]);
            else data.Set(KeyOf(i), (long)_counts[i]);
        }
    }

    protected override void DoLoad(PersistentData data)
    {
        for (int i = 1; i < Names.Length; i++)
            _counts[i] = (Count)i == Count.DiamondSpent ? data.Get<double>(KeyOf(i)) : data.Get<long>(KeyOf(i));
    }

    private static string KeyOf(int category) => Names[category].Replace("OpenChest_", "ChestsOpened_");

    private void Add(Count count, double more = 1)
    {
        _counts[(int)count] += more;
        ValueChanged?.Invoke((int)count, _counts[(int)count]);
    }
}
