using Engine;

public static class StoreUtils
{
    /// <summary>No store sells the game yet: the address leads nowhere.</summary>
    private const string Store = "https://sawmill.example/store/";

    /// <summary>Shows the page of a program to the player.</summary>
    public static void OpenStore(string appId) => Device.Open(Store + Uri.EscapeDataString(appId));
}
