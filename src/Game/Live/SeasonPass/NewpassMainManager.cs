using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;
using Varrow;

/// <summary>The season passes.</summary>
[DeclaredOnly]
public sealed class NewpassMainManager : AssetContent
{
    /// <summary>Null before the game is up.</summary>
    public static NewpassMainManager? Instance => null;

    /// <summary>Null between two passes.</summary>
    public Newpass? CurrentPass => null;

    /// <summary>The player can use them for later passes.</summary>
    public int FreemiumAddedCount => 0;

    public void AddFreemium() { }

    public void HandlePremiumPurchased(Inventory.Product product) { }

    public void HandlePassPointPurchased(Inventory.Product product, int points) { }
}

/// <summary>Weeks of play with a ladder of rewards.</summary>
[DeclaredOnly]
public sealed class Newpass : ComposedSO, IRewardSource, IRewardTarget
{
    public bool IsActive => false;
    public bool HasPremium => false;

    /// <summary>How many of them have begun.</summary>
    public int Iteration => 0;

    public NewpassLevels? Levels => null;

    public void SetPremium(bool hasPremium) { }
}

[DeclaredOnly]
public sealed class NewpassLevels : ComposedSO
{
    /// <param name="context">What it was for, for reports.</param>
    public void AddXP(double xp, string context) { }
}

/// <summary>Hears when the pass above it ends and begins again.</summary>
public interface INewpassChild
{
    void OnPassEnd(Newpass pass);
    void OnPassRenew(Newpass pass);

    /// <summary>All others have heard of it.</summary>
    void OnPassRenewed(Newpass pass);
}

/// <summary>Is called in every frame while the pass above it runs.</summary>
public interface INewpassUpdatee
{
    void OnCurrentPassManagedUpdate(Newpass pass, float dt);
}

/// <summary>For what the player gains experience in a pass at the moment: reports name it.</summary>
public static class NewPassXPContextual
{
    private const string Unset = "_context_unset_";

    static NewPassXPContextual() => RunReset.Register(static () => Context = Unset);

    public static string Context { get; private set; } = Unset;

    /// <summary>Holds until it is disposed.</summary>
    public sealed class ContextScope : IDisposable
    {
        private readonly string _previous = Context;

        public ContextScope(string context) => Context = context;

        public void Dispose() => Context = _previous;
    }
}

/// <summary>What a season pass is about. Saves hold the numbers.</summary>
public enum NewpassType
{
    Normal = 0,
    Lunar = 1,
    Valentine = 10,
    Easter = 20,
}
