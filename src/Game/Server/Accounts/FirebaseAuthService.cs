using Engine;
using KZRA.Core.CallbackLists;
using Varrow.Server;

namespace Varrow.Authentication;

/// <summary>Signs in with an outside party, then with the game's server, which must accept what that party says.</summary>
public sealed class FirebaseAuthService : IAuthService
{
    /// <summary>The player may need a while to answer; the party itself should not.</summary>
    private const double TimeLimit = 10;

    private static readonly AuthProvider[] Supported =
        [AuthProvider.Anonymous, AuthProvider.Facebook, AuthProvider.Google, AuthProvider.Device];

    /// <summary>The user of the last sign-in that worked in this run.</summary>
    private IdentityUser? _lastUser;

    /// <summary>The provider that was in use before the last sign-in.</summary>
    private AuthProvider? _previousProvider;

    public CallbackList OnUserChanged { get; set; } = new();

    public CallbackList OnTokenChanged { get; set; } = new();

    public CallbackList OnStateChanged { get; set; } = new();

    /// <summary>The party that knows the players. Without one, nobody can sign in.</summary>
    [field: RunState] public static IIdentityParty? Party { get; set; }

    public bool Initialized { get; private set; }

    public bool IsAvailable { get; private set; }

    public string? PreviousUserId { get; private set; }

    public string? UserId { get; private set; }

    public string? Token { get; private set; }

    public bool IsSignedIn => !string.IsNullOrEmpty(Token);

    public bool IsAnonymous => CloudSettings.LastAuthProvider == AuthProvider.Anonymous;

    public bool IsSupported(AuthProvider provider) => Supported.Contains(provider);

    public void Initialize(Action<bool>? onCompleted)
    {
        if (!Initialized) Initialized = IsAvailable = Party != null;
        onCompleted?.Invoke(Initialized);
    }

    public void SilentSignIn(Action<bool>? onCompleted)
    {
        if (IsAvailable && Party?.CurrentUser is { Methods.Count: > 0 } user)
        {
            Log("SilentSignIn sign out previous user {0}", user.Id);
            Party.SignOut();
        }
        SignIn(CloudSettings.LastAuthProvider, onCompleted);
    }

    public void SignIn(AuthProvider provider, Action<bool>? onCompleted)
    {
        if (!IsAvailable)
        {
            Log("Begin SignIn. Not available. Skipping.");
            onCompleted?.Invoke(false);
            return;
        }
        IsAvailable = false;
        Log("Begin SignIn, provider = {0}", provider);
        SignIn(IsSupported(provider) ? provider : AuthProvider.Device, Party!, onCompleted).Forget();
    }

    public void SignOut(Action<bool>? onCompleted)
    {
        if (IsAvailable)
        {
            (Token, PreviousUserId, UserId) = (null, null, null);
            Party?.SignOut();
        }
        else Complain("SignOut is not available");
        onCompleted?.Invoke(IsAvailable);
    }

    public void OnAccountDeletePendingPostSignIn() => CloudSettings.LastAuthProvider = _previousProvider ?? CloudSettings.LastAuthProvider;

    private async Task SignIn(AuthProvider provider, IIdentityParty party, Action<bool>? onCompleted)
    {
        string? token = null;
        try
        {
            await Prove(provider, party);
            token = await InTime(party.GetToken());
        }
        catch (Exception exception)
        {
            // Whatever the party did, someone waits for the answer.
            Complain(exception.Message);
        }
        if (token == null) Complete(null);
        else Api.Login(token, provider, Client.ProviderHasCloudSaveCapability(provider), response =>
        {
            // At the start, there would be no way on: the player goes on with what is on this device, and the backup stays.
            if (response.IsUnreadable && provider == CloudSettings.LastAuthProvider) SignIn(AuthProvider.Device, party, onCompleted).Forget();
            else Complete(response.IsLoginSuccess ? token : null);
        });

        void Complete(string? accepted)
        {
            if (accepted != null) Take(provider, party.CurrentUser!, accepted);
            else Complain("OnAuthenticateCompleted failed");
            IsAvailable = true;
            OnStateChanged.Invoke();
            onCompleted?.Invoke(accepted != null);
        }
    }

    private async Task Prove(AuthProvider provider, IIdentityParty party)
    {
        if (provider == AuthProvider.Anonymous)
        {
            await InTime(party.SignInAnonymously());
            return;
        }
        try
        {
            await ProveBy(provider, party);
        }
        catch (IdentityException exception) when (exception.IsRefused && provider == AuthProvider.Device)
        {
            Complain($"The device's account is refused, so it gets a new one: {exception.Message}");
            DeviceAccount.Forget();
            await ProveBy(provider, party);
        }
    }

    private async Task ProveBy(AuthProvider provider, IIdentityParty party)
    {
        Credential credential = provider == AuthProvider.Device
            ? await InTime(DeviceAccount.GetCredential(party))
            : await party.Ask(provider) ?? throw new IdentityException($"{provider} Sign-In was canceled.");
        // A player without a device account keeps the user and gets another way to sign in.
        if (provider != AuthProvider.Device && _lastUser is { } user && !user.Methods.Contains(Credential.Password))
        {
            try
            {
                await InTime(party.Link(credential));
            }
            catch (IdentityException exception) when (exception.IsTaken)
            {
                Log("The account has a user of its own: {0}", exception.Message);
            }
        }
        await InTime(party.SignIn(credential));
    }

    private void Take(AuthProvider provider, IdentityUser user, string token)
    {
        AuthProvider last = CloudSettings.LastAuthProvider;
        if (last != provider) Settings.LastCloudSaveSynced = 0;
        _previousProvider = last;
        CloudSettings.LastAuthProvider = provider;
        _lastUser = user;
        Log("OnAuthenticateCompleted successful {0}", provider);
        if (Token != token)
        {
            Token = token;
            OnTokenChanged.Invoke();
        }
        if (UserId == user.Id) return;
        (PreviousUserId, UserId) = (UserId, user.Id);
        OnUserChanged.Invoke();
    }

    private static async Task<T> InTime<T>(Task<T> task)
    {
        await InTime((Task)task);
        return await task;
    }

    private static async Task InTime(Task task)
    {
        if (!await task.Within(TimeLimit)) throw new TimeoutException("The authentication service does not answer.");
    }

    private static void Log(string format, params object?[] args) => Logger.ServerLog<FirebaseAuthService>(format, args);

    private static void Complain(string message) => Logger.ServerLogError<FirebaseAuthService>(message);
}
