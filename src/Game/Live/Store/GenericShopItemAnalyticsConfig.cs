/// <summary>What reports call the purchase of something in the shop.</summary>
public sealed class GenericShopItemAnalyticsConfig
{
    public string context = "";
    public string item = "";

    public string Context => context;

    public string Item => item;
}
