using Varrow;

/// <summary>Lets screens show what only some devices need.</summary>
public sealed class PlatformProvider : ADataProvider
{
    public bool IsEditor => false;

    public bool IsIOS => false;

    public bool IsAndroid => true;

    /// <summary>The player can have the account deleted from within the game.</summary>
    public bool IsDeleteAccountSupported => true;
}
