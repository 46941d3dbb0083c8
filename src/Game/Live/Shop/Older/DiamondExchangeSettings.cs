/// <summary>What missing cards and points cost in diamonds.</summary>
public sealed class DiamondExchangeSettings
{
    /// <summary>For a card: of a common manager, and of any other.</summary>
    public double rareCoefficient, epicCoefficient;

    /// <summary>How many times dearer the cards of builders are.</summary>
    public double workshopCoefficient = 1;

    /// <summary>The price of a business point.</summary>
    public double bizPointCoefficient;

    public double Get(Supervisor? supervisor) => supervisor == null ? 1
        : (supervisor.metaModuleConfig.cardType == CardRarity.Rare ? rareCoefficient : epicCoefficient)
            * (supervisor.metaModuleConfig.supervisorScope == SupervisorScope.Construction ? workshopCoefficient : 1);
}
