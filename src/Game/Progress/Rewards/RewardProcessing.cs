using Engine;
using GameFrameworkV1;
using OstrelExtra;
using Varrow.Idle;

/// <summary>Decides what a reward is whose type leaves that open, such as a card that chance draws.</summary>
public interface IRewardProcessor
{
    bool CanProcess(World world, in GivingRewardData giving);

    /// <param name="given">Takes up what the player gets.</param>
    void Process(World world, in GivingRewardData giving, GivenRewardData given);

    /// <summary>Whether this processor also shows how the reward arrives. If none does, what the player got shows itself.</summary>
    bool CanProcessUIFX(World world, GivenRewardData given) => false;

    void ProcessUIFX(World world, GivenRewardData given, Vector3 pos, double amount, bool withAmountText) { }
}

/// <summary>Knows who decides on which type of reward. Each world has one, and the universe.</summary>
public sealed class WorldRewardProcessingManager : AssetContentSaveless
{
    private readonly Dictionary<RewardType, List<IRewardProcessor>> _rewardTypeProcessors = [];

    public void RegisterProcessor(RewardType type, IRewardProcessor processor)
    {
        if (!RewardTypeUtils.IsProcessorType(type))
            throw new ArgumentException($"RewardType {type} must be true with {nameof(RewardTypeUtils.IsProcessorType)}(). ({processor})");
        if (!_rewardTypeProcessors.TryGetValue(type, out List<IRewardProcessor>? processors)) _rewardTypeProcessors[type] = processors = [];
        processors.Add(processor);
    }

    public void UnregisterProcessor(RewardType type, IRewardProcessor processor) => _rewardTypeProcessors.GetValueOrDefault(type)?.Remove(processor);

    public bool TryGetProcessors(RewardType type, out IReadOnlyList<IRewardProcessor>? processors)
    {
        bool isFound = _rewardTypeProcessors.TryGetValue(type, out List<IRewardProcessor>? found);
        processors = found;
        return isFound;
    }
}

/// <summary>Cards of one legendary manager whom chance draws.</summary>
public sealed class RewardProcessorCSO_EventRandomLegendaryCard : AssetContentSaveless, IRewardProcessor
{
    /// <summary>The managers that can be drawn, with their weights.</summary>
    public List<Chance> chances = [];

    private WorldRewardProcessingManager? Manager => World.ContentReferencing.RewardProcessingManager;

    bool IRewardProcessor.CanProcess(World world, in GivingRewardData giving) => true;

    void IRewardProcessor.Process(World world, in GivingRewardData giving, GivenRewardData given)
    {
        LegendarySupervisor? drawn = BasicGenerator.GetWeightedRandom(world.SupervisorManager.LegendSupervisors
            .Join(chances, static legend => legend.LegendType, static chance => chance.legend, static (legend, chance) => (legend, chance.weight)));
        new RewardValue(RewardType.LegendaryCard, giving.Amount, drawn).GiveReward(world, out GivenRewardData cards);
        given.AddSubGiven(cards);
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        Manager?.RegisterProcessor(RewardType.EventRandomLegendCardGen, this);
        EndWith(() => Manager?.UnregisterProcessor(RewardType.EventRandomLegendCardGen, this));
    }

    public sealed class Chance
    {
        public LegendarySupervisor.LegendaryType legend;

        /// <summary>Its share of the cards, against those of the others.</summary>
        public float weight;
    }
}
