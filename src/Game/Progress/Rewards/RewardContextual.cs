using Engine;

/// <summary>For what the player is rewarded at the moment: reports name it.</summary>
public static class RewardContextual
{
    private const string Unset = "_unset_";

    static RewardContextual() => RunReset.Register(static () => RewardContext = Unset);

    public static string RewardContext { get; private set; } = Unset;

    /// <summary>Holds until it is disposed.</summary>
    public sealed class RewardContextScope : IDisposable
    {
        private readonly string _prevContext = RewardContext;
        private bool _disposed;

        public RewardContextScope(string s) => RewardContext = s;

        public void Dispose()
        {
            if (!_disposed) RewardContext = _prevContext;
            _disposed = true;
        }
    }
}

/// <summary>Names everything that is won while it is there.</summary>
public sealed class RewardContextMono : SceneComponent
{
    public string rewardContext = "";

    /// <summary>The context holds also while the object is switched off.</summary>
    public bool activateContextWhileAlive;

    public bool activateContextWhileActive;

    private RewardContextual.RewardContextScope? _selfManagedContext_Alive, _selfManagedContext_Active;

    protected override void OnCreated()
    {
        if (activateContextWhileAlive) _selfManagedContext_Alive = new(rewardContext);
    }

    protected override void OnEnabled()
    {
        if (activateContextWhileActive) _selfManagedContext_Active = new(rewardContext);
    }

    protected override void OnDisabled() => _selfManagedContext_Active?.Dispose();

    protected override void OnDestroyed() => _selfManagedContext_Alive?.Dispose();
}

/// <summary>Why the workshop gains or uses up something: reports name it.</summary>
public sealed class WorkshopResourceContextual(string placement, string? item = null)
{
    public string Placement => placement;

    public string? Item => item;
}
