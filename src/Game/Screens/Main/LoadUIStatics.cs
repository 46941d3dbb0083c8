using Engine;
using KZRA.Core.CallbackLists;

/// <summary>Shows that the game is loading, for as long as someone asks for it. Every request needs its own release.</summary>
public static class LoadUIStatics
{
    /// <summary>Asks for the loading screen from the launcher until the game is seen.</summary>
    public static readonly object LauncherToGameSceneMainLoadRequester = new();

    [RunState] private static readonly List<object> MainRequesters = [], ReloadRequesters = [];

    [field: RunState] public static CallbackList OnChanged { get; set; } = new();

    public static bool IsLoadingMain => MainRequesters.Count > 0;

    public static bool IsReloading => ReloadRequesters.Count > 0;

    public static void RequestMainLoadDisplay(object requester) => Add(MainRequesters, requester);

    public static void UnrequestMainLoadDisplay(object requester) => Remove(MainRequesters, requester);

    public static void RequestReloadDisplay(object requester) => Add(ReloadRequesters, requester);

    public static void UnrequestReloadDisplay(object requester) => Remove(ReloadRequesters, requester);

    private static void Add(List<object> requesters, object requester)
    {
        requesters.Add(requester);
        OnChanged.Invoke();
    }

    private static void Remove(List<object> requesters, object requester)
    {
        requesters.Remove(requester);
        OnChanged.Invoke();
    }
}
