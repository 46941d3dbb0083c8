using KZRA.Core.CallbackLists;
using Varrow.Idle;

/// <summary>A wish for a large change of the game. Whoever carries it out marks how far it has come.</summary>
public abstract class GameplayTransitionRequest
{
    public CallbackList OnChanged { get; set; } = new();

    public bool IsStarted { get; private set; }

    public bool IsCompleted { get; private set; }

    /// <summary>What is going on, for whoever has to wait.</summary>
    internal abstract string Description { get; }

    public void MarkStarted()
    {
        if (IsStarted) return;
        IsStarted = true;
        OnChanged.Invoke();
    }

    public void MarkCompleted()
    {
        if (IsCompleted) return;
        IsStarted = IsCompleted = true;
        OnChanged.Invoke();
        OnCompleted();
    }

    private protected virtual void OnCompleted() { }
}

public sealed class GameplayWorldSwitchRequest(World? targetWorld, Action? onSwitchComplete) : GameplayTransitionRequest
{
    public World? TargetWorld => targetWorld;

    internal override string Description => "switching world";

    private protected override void OnCompleted() => onSwitchComplete?.Invoke();
}

public sealed class GameplayWorldPrestigeRequest(World targetWorld, int prestigeIndex) : GameplayTransitionRequest
{
    public World TargetWorld => targetWorld;

    /// <summary>The factory level to which the world is to rise.</summary>
    public int PrestigeIndex => prestigeIndex;

    internal override string Description => "prestiging world";
}

/// <param name="replace">Puts another game in the place of the player's, who stays signed in: then the provider is as before.</param>
public sealed class GameplayChangeProviderRequest(AuthProvider targetProvider, Func<Task<bool>>? replace = null) : GameplayTransitionRequest
{
    public AuthProvider TargetProvider => targetProvider;

    internal Func<Task<bool>>? Replace => replace;

    internal override string Description => "changing provider";
}
