using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;

namespace DynamicBonuses;

/// <summary>How a bonus acts on a value: flat + product * (1 + factors) * base.</summary>
public enum BonusOperatorType
{
    FlatAdd = 0,
    Multiply = 1,

    /// <summary>A bonus of 1.2 adds 0.2 to the factors.</summary>
    FactorAdd_MinusOne = 2,
    FactorAdd = 10,
}

/// <summary>How several bonuses become one number.</summary>
public enum BonusCombineType
{
    Sum = 0,
    Product = 1,

    /// <summary>1, and what each is above 1.</summary>
    AdaptiveProduct = 2,

    /// <summary>1, and all of them.</summary>
    FactorAdd = 10,
}

/// <summary>A number that raises a value. Whoever makes it adds it to its endpoint and takes it away again.</summary>
public interface IBonus : INumber
{
    IBonusSource Source { get; }
    BonusEndpoint BonusEndpoint { get; }
    IReadOnlyList<IBonusExtra> BonusExtras => [];
    BonusOperatorType BonusOperator => BonusEndpoint.BonusOperatorType;
}

public interface IBonusSource
{
    /// <summary>The manager, the kind of tree or the house that gives the bonus; null for none of these.</summary>
    object? SourceObject { get; }

    string GetDebugName();
}

/// <summary>What else a bonus can tell, such as its value at the next level.</summary>
public interface IBonusExtra;

public interface IBonusContainer
{
    CallbackList<IBonusContainer> OnBonusesChanged { get; set; }
    IReadOnlyList<IBonus> Bonuses { get; }
    void AddBonuses(IEnumerable<IBonus> bonuses);
    void RemoveBonuses(IEnumerable<IBonus> bonuses);
}

public interface IBonusCalculator : IBonusContainer, ICalculator;

public static class BonusExtensions
{
    /// <summary>Adds it to its endpoint or takes it away, if that has not happened yet.</summary>
    public static void Give(this IBonus bonus, bool isGiven)
    {
        BonusEndpoint endpoint = bonus.BonusEndpoint;
        if (endpoint.BonusValueCombiner.Holds(bonus) == isGiven) return;
        if (isGiven) endpoint.AddBonusEffect(bonus);
        else endpoint.RemoveBonusEffect(bonus);
    }

    public static bool TryGetBonusExtra<T>(this IBonus bonus, out T? extra) where T : class, IBonusExtra
    {
        extra = null;
        IReadOnlyList<IBonusExtra> extras = bonus.BonusExtras;
        for (int i = 0; i < extras.Count && extra == null; i++) extra = extras[i] as T;
        return extra != null;
    }
}

/// <summary>A bonus whose value never changes.</summary>
public sealed class FixedValueBonus(IBonusSource source, BonusEndpoint endpoint, double value) : ConstantValue<double>(value), IBonus
{
    public IBonusSource Source => source;

    public BonusEndpoint BonusEndpoint => endpoint;
}

/// <summary>Follows a number until it is disposed. The number stays with its owner, the extras go with the bonus.</summary>
public class BonusByNumber : Reactive<double>, IBonus
{
    private readonly INumber _bonusValue;
    private readonly IBonusExtra[] _bonusExtras;

    public BonusByNumber(BonusEndpoint endpoint, IBonusSource source, INumber bonusValue, params IBonusExtra[] bonusExtras)
    {
        (BonusEndpoint, Source, _bonusValue, _bonusExtras) = (endpoint, source, bonusValue, bonusExtras);
        Listen(bonusValue, InvokeValueChanged);
    }

    public IBonusSource Source { get; }

    public BonusEndpoint BonusEndpoint { get; }

    public IReadOnlyList<IBonusExtra> BonusExtras => _bonusExtras;

    public override double Value => _bonusValue.Value;

    public override void Dispose()
    {
        base.Dispose();
        foreach (IBonusExtra extra in _bonusExtras) (extra as IDisposable)?.Dispose();
    }
}

public sealed class SimpleBonusSource(string debugName, object? sourceObject = null) : IBonusSource
{
    private static readonly Dictionary<string, SimpleBonusSource> Cacheds = [];

    public object? SourceObject => sourceObject;

    /// <summary>The source of that name. Everybody who asks for the same name shares it.</summary>
    public static SimpleBonusSource Get(string name)
    {
        if (!Cacheds.TryGetValue(name, out SimpleBonusSource? known)) Cacheds[name] = known = new(name);
        return known;
    }

    public string GetDebugName() => debugName;
}

public sealed class SimpleBonusSourceConfig : IBonusSource
{
    public AuthoredAsset? sourceObject;
    public string debugName = "";

    public object? SourceObject => sourceObject;

    public string GetDebugName() => debugName;
}

public sealed class ConstantBonusConfig
{
    public string sourceName = "";
    [Needed] public BonusEndpoint endpoint = null!;
    public double constant;

    /// <param name="giver">Players read who it is.</param>
    public IBonus CreateBonus(object giver) => new FixedValueBonus(new SimpleBonusSource(sourceName, giver), endpoint, constant);
}
