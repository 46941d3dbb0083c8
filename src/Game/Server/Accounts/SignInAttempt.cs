namespace Varrow.Authentication;

/// <summary>The player wants to change the account. Whoever must prevent that for now adds a reason, and whoever can't come along says so.</summary>
public sealed class SignInAttempt
{
    public List<ISignInAttemptBlocker> Blockers { get; } = [];

    /// <summary>What stays behind if the player goes on: a sentence each.</summary>
    public List<string> Losses { get; } = [];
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
