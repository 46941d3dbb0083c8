using Engine;

/// <summary>Shows that the game is loading, for as long as someone asks for it. Every request needs its own release.</summary>
[DeclaredOnly]
public static class LoadUIStatics
{
    /// <summary>From the launcher until the game is seen.</summary>
    public static readonly object LauncherToGameSceneMainLoadRequester = new();

    public static void RequestMainLoadDisplay(object requester) { }

    public static void UnrequestMainLoadDisplay(object requester) { }

    public static void RequestReloadDisplay(object requester) { }

    public static void UnrequestReloadDisplay(object requester) { }
}
