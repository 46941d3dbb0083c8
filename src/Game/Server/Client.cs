using Engine;
using KZRA.Core.CallbackLists;
using Varrow.Authentication;

namespace Varrow.Server;

/// <summary>The player's account on the game's server. Whoever asks hears whether it worked.</summary>
public static partial class Client
{
    private static State _bootstrapState = new(), _changeProviderState = new(), _uploadState = new(), _progressState = new();
    private static bool _isSessionOver;

    static Client()
    {
        RunReset.Register(Reset);
        Watch();
    }

    /// <summary>One of the operations has begun, come further or ended.</summary>
    public static CallbackList OnStateChanged { get; set; } = new();

    /// <summary>The player wants the account deleted: true if it is gone already.</summary>
    public static CallbackList<bool> OnDeleteRequestFound { get; set; } = new();

    /// <summary>Raised before the player signs in with another provider. Listeners can keep the present account for now.</summary>
    public static CallbackList<SignInAttempt> OnChangeProviderSignInAttempt { get; set; } = new();

    public static IAuthService Auth { get; private set; } = new FirebaseAuthService();

    /// <summary>Null until <see cref="Initialize"/>.</summary>
    public static CloudSave? CloudSave { get; private set; }

    /// <summary>The server knows the player and answers.</summary>
    public static bool Online { get; private set; }

    /// <summary>The account has changed, but what was played goes on.</summary>
    public static bool IsDataNewlyCloned { get; private set; }

    /// <summary>Null until the player is signed in.</summary>
    public static string? UserId => Auth.UserId;

    public static bool CanBootstrap => _bootstrapState.Empty;

    public static bool CanChangeProvider =>
        _bootstrapState.Empty && _changeProviderState.Empty && _uploadState.Empty && _progressState.Empty;

    public static bool CanUpload => Online && _bootstrapState.Empty && _changeProviderState.Empty && _uploadState.Empty;

    public static bool CanProgress => Online && _bootstrapState.Empty && _changeProviderState.Empty && _progressState.Empty;

    public static bool ProviderHasCloudSaveCapability(AuthProvider provider) =>
        provider is not (AuthProvider.Anonymous or AuthProvider.Device);

    /// <param name="storages">All save files that belong to the account.</param>
    public static void Initialize(IReadOnlyList<BinaryDataStorage> storages)
    {
        if (storages.Count > CloudSave.MAXIMUM_STORAGE)
            throw new ArgumentException($"A backup holds {CloudSave.MAXIMUM_STORAGE} files at the most.", nameof(storages));
        CloudSave = new(storages);
    }

    /// <summary>Every answer that the session is over comes here; one is enough.</summary>
    internal static void OnSessionExpired(ErrorCode code)
    {
        if (_isSessionOver) return;
        _isSessionOver = true;
        Logger.ServerLogError(nameof(Client), "{0}", code);
        CloudSettings.PendingDownload = true;
        Utils.ShowSystemAlert(
            T._("Account/Session over"), T._("Account/Start again"), T._("General/OK"), callback: static _ => Utils.FinishActivity());
    }

    private static void Reset()
    {
        (OnStateChanged, OnDeleteRequestFound, OnChangeProviderSignInAttempt) = (new(), new(), new());
        (Auth, CloudSave, Online, IsDataNewlyCloned, _isSessionOver, _pendingUpload) = (new FirebaseAuthService(), null, false, false, false, null);
        (_bootstrapState, _changeProviderState, _uploadState, _progressState) = (new(), new(), new(), new());
        Watch();
    }

    private static void Watch()
    {
        foreach (State state in (ReadOnlySpan<State>)[_bootstrapState, _changeProviderState, _uploadState, _progressState])
            state.OnFlagChanged += static () => OnStateChanged.Invoke();
    }

    private static void Complain(string message) => Logger.ServerLogError(nameof(Client), message);
}
