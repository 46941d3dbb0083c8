using GameFrameworkV1;

/// <summary>What the older shop sells for the game's own money.</summary>
public sealed class ShopConfig : AssetContentSaveless
{
    public List<Item> timeTravels = [];

    public sealed class Item
    {
        /// <summary>The seconds of a time travel.</summary>
        public double bonus;
    }
}
