using KZRA.Core.CallbackLists;

namespace Varrow.Authentication;

/// <summary>Signs the player in, and tells who they are.</summary>
public interface IAuthService
{
    CallbackList OnUserChanged { get; set; }

    CallbackList OnTokenChanged { get; set; }

    /// <summary>Called at the end of every sign-in, whether it worked or not.</summary>
    CallbackList OnStateChanged { get; set; }

    bool Initialized { get; }

    /// <summary>Whether nobody is just signing in or out.</summary>
    bool IsAvailable { get; }

    /// <summary>The id of the player before the last change of user in this run.</summary>
    string? PreviousUserId { get; }

    string? UserId { get; }

    /// <summary>Goes along with whatever the player asks of the game's server.</summary>
    string? Token { get; }

    bool IsSignedIn { get; }

    bool IsAnonymous { get; }

    void Initialize(Action<bool>? onCompleted);

    void SignIn(AuthProvider provider, Action<bool>? onCompleted);

    /// <summary>Signs in with the provider that was used last, without asking the player.</summary>
    void SilentSignIn(Action<bool>? onCompleted);

    void SignOut(Action<bool>? onCompleted);

    bool IsSupported(AuthProvider provider);

    /// <summary>Called when the account that was just signed into must not be used.</summary>
    void OnAccountDeletePendingPostSignIn();
}
