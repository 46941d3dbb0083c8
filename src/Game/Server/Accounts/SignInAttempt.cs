namespace Varrow.Authentication;

/// <summary>The player wants to change the account. Whoever must prevent that for now adds a reason.</summary>
public sealed class SignInAttempt
{
    public List<ISignInAttemptBlocker> Blockers { get; } = [];
}

public interface ISignInAttemptBlocker
{
    /// <summary>Tells the player why not.</summary>
    string BlockText { get; }
}

public sealed class SignInAttemptBlocker(string blockText) : ISignInAttemptBlocker
{
    public string BlockText => blockText;
}
