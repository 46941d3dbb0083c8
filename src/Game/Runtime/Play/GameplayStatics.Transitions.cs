using KZRA.Core.CallbackLists;
using Varrow.Idle;

// Features ask here for what the game controller carries out. Each transition swaps much of the game, so there is one at a time.
public static partial class GameplayStatics
{
    private static GameplayTransitionRequest? _currentRequest;

    public static CallbackList<GameplayWorldSwitchRequest> OnWorldSwitchRequested { get; set; } = new();

    public static CallbackList<GameplayWorldPrestigeRequest> OnWorldPrestigeRequested { get; set; } = new();

    public static CallbackList<GameplayChangeProviderRequest> OnChangeProviderRequested { get; set; } = new();

    /// <summary>Another player's data has taken the place of this one's.</summary>
    public static CallbackList OnDataAndAssetReloaded { get; set; } = new();

    public static CallbackList OnWorldSwitchCompleted { get; set; } = new();

    public static CallbackList OnWorldPrestigeCompleted { get; set; } = new();

    /// <summary>The game is on its way to another world, level or account: nothing else can be requested.</summary>
    public static bool IsInTransition => _currentRequest is { IsCompleted: false };

    /// <summary>Fails while another transition is under way.</summary>
    /// <param name="world">None leaves the player without a world.</param>
    public static void RequestWorldSwitch(World? world, Action? onSwitchComplete)
    {
        GameplayWorldSwitchRequest request = new(world, onSwitchComplete);
        Begin(request, "switch again");
        OnWorldSwitchRequested.Invoke(request);
    }

    /// <summary>Fails while another transition is under way.</summary>
    public static void RequestWorldPrestige(World world, int index)
    {
        GameplayWorldPrestigeRequest request = new(world, index);
        Begin(request, "prestige again");
        OnWorldPrestigeRequested.Invoke(request);
    }

    /// <summary>Fails while another transition is under way.</summary>
    /// <param name="replace">See <see cref="GameplayChangeProviderRequest"/>.</param>
    public static void RequestChangeProvider(AuthProvider provider, Func<Task<bool>>? replace = null)
    {
        GameplayChangeProviderRequest request = new(provider, replace);
        Begin(request, "do again");
        OnChangeProviderRequested.Invoke(request);
    }

    public static void TriggerDataAndAssetReloaded() => OnDataAndAssetReloaded.Invoke();

    public static void TriggerWorldSwitchCompleted() => OnWorldSwitchCompleted.Invoke();

    public static void TriggerWorldPrestigeCompleted() => OnWorldPrestigeCompleted.Invoke();

    private static void Begin(GameplayTransitionRequest request, string wish)
    {
        if (_currentRequest is { IsCompleted: false } running)
            throw new InvalidOperationException($"Still {running.Description}. Can not {wish}.");
        _currentRequest = request;
    }
}
