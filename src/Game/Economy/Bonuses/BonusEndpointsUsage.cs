using Engine;

namespace DynamicBonuses;

/// <summary>Authored: what raises one of the values of a machine or the like.</summary>
public sealed class BonusEndpointsUsageConfig
{
    public List<BonusEndpoint> bonusEndpoints = [];

    public IReadOnlyList<BonusEndpoint> BonusEndpoints => bonusEndpoints;
}

/// <summary>Has all bonuses of some endpoints in one calculator, between set-up and tear-down.</summary>
public sealed class BonusEndpointsUsage
{
    private readonly List<IBonusContainer> _bonusContainers = [];
    private readonly BonusCalculator _bonusCalculator = new();

    public IBonusCalculator BonusCalculator => _bonusCalculator;

    public void Initialize(IEnumerable<BonusEndpoint?>? bonusEndpoints)
    {
        foreach (BonusEndpoint? endpoint in (bonusEndpoints ?? []).Distinct())
            if (endpoint != null) _bonusContainers.Add(endpoint.BonusValueCombiner);
    }

    public void Setup()
    {
        foreach (IBonusContainer container in _bonusContainers) container.OnBonusesChanged += Refill;
        Refill(_bonusCalculator);
    }

    public void Teardown()
    {
        foreach (IBonusContainer container in _bonusContainers) container.OnBonusesChanged -= Refill;
        _bonusCalculator.ClearBonuses();
    }

    public void Cleanup()
    {
        _bonusContainers.Clear();
        _bonusCalculator.Dispose();
    }

    /// <summary>Adds bonuses from elsewhere, such as those of a group that the user belongs to.</summary>
    public void AddExtraContainer(IBonusContainer container)
    {
        _bonusContainers.Add(container);
        container.OnBonusesChanged += Refill;
        Refill(container);
    }

    public void RemoveExtraContainer(IBonusContainer container)
    {
        container.OnBonusesChanged -= Refill;
        _bonusContainers.Remove(container);
        Refill(container);
    }

    /// <summary>Exchanges only what differs, so that nobody sees the value without its bonuses meanwhile.</summary>
    private void Refill(IBonusContainer changed)
    {
        HashSet<IBonus> wanted = Lend<HashSet<IBonus>>.Take();
        List<IBonus> gone = Lend<List<IBonus>>.Take();
        foreach (IBonusContainer container in _bonusContainers) wanted.UnionWith(container.Bonuses);
        foreach (IBonus bonus in _bonusCalculator.Bonuses)
            if (!wanted.Remove(bonus)) gone.Add(bonus);
        _bonusCalculator.RemoveBonuses(gone);
        _bonusCalculator.AddBonuses(wanted);
        Lend<List<IBonus>>.Return(gone);
        Lend<HashSet<IBonus>>.Return(wanted);
    }
}
