using Engine;
using Varrow;

/// <summary>Which of the shop's time travels it is, and how often the player can take it for nothing.</summary>
[DeclaredOnly]
public sealed class TimeTravelData(ShopConfig.Item config) : IDataPersistent2
{
    public ShopConfig.Item Config => config;

    public void SavePersistentData(PersistentData data) { }

    public void LoadPersistentData(PersistentData data) { }
}
