using Engine;

namespace Varrow.Server;

/// <summary>The player's account on the game's server. Whoever asks hears whether it worked.</summary>
[DeclaredOnly]
public static class Client
{
    /// <summary>The player wants the account deleted: true if it is gone already.</summary>
    public static event Action<bool>? OnDeleteRequestFound { add { } remove { } }

    /// <summary>Null until the player is signed in.</summary>
    public static string? UserId => null;

    public static void Bootstrap(Action<bool>? onCompleted) { }

    public static void ChangeProvider(AuthProvider provider, Action<bool>? onCompleted) { }

    /// <summary>Keeps a copy of the save files on the server.</summary>
    public static void Upload(Action<bool>? onCompleted) { }

    public static void Progress(ProgressData data, Action<bool>? onCompleted) { }
}
