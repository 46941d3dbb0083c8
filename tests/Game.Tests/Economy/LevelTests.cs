using Brackwen;
using Game.Tests.Content;
using GameFrameworkV1;
using Upgradable_v2;
using Varrow;
using ISpendable = GameFrameworkV1.ISpendable;

namespace Game.Tests.Economy;

public class LevelTests
{
    [Fact]
    public void A_level_is_bought_whole_or_not_at_all()
    {
        using ContentRun run = new("""<CurrencyResourceSelfAmount id="gears" currency="Gear"/>""");
        CurrencyResourceSelfAmount gears = run.Get<CurrencyResourceSelfAmount>();
        BasicNumber discount = new(0.5);
        Upgradable<CommonUpgradableLevel> saw = new();
        Levels levels = new(gears, [discount]);
        saw.Initialize("saw", levels);
        UpgradableExtractedNumber<CommonUpgradableLevel> value = new(saw, static saw => saw.CurrentLevel!.Value);
        UpgradableValueTrigger trigger = new() { displayName = "Saw" };
        trigger.Init(saw);
        trigger.Setup();
        List<string> heard = [];
        saw.OnCurrentLevelChanged += saw => heard.Add($"level {saw.CurrentLevel!.LevelIndex}");
        saw.OnUpgraded += _ => heard.Add("bought");
        gears.AddAmount(11);
        run.Frame();

        saw.Upgrade();
        run.Frame();
        levels.IsAllowed = false;
        saw.Upgrade();
        Assert.Equal((5, 20, 2), (gears.Amount.Value, value.Value, trigger.GetValue(0)));
        levels.IsAllowed = true;
        saw.SetCurrentLevel(0);
        discount.SetValue(1);
        run.Frame();
        saw.Upgrade();
        Assert.Equal((5, 10), (gears.Amount.Value, value.Value));
        saw.SetCurrentLevel(2);
        saw.Upgrade();
        saw.SetCurrentLevel(3);
        Assert.Equal((true, saw.CurrentLevel), (saw.IsMaxLevel, saw.NextLevel));
        Assert.Equal(["level 1", "bought", "level 0", "level 2"], heard);
        Assert.Equal((true, false), (trigger.Validate(0, 3).Item1, trigger.Validate(0, 4).Item1));
        Assert.Equal("SetCurrentLevel: Invalid level index 3", Logged.Errors.Single().Split("] ")[^1].Split(" for")[0]);
    }

    /// <summary>A record without a level, or with one that is gone, gives one that exists.</summary>
    [Theory]
    [InlineData(null, 0)]
    [InlineData(-1, 0)]
    [InlineData(1, 1)]
    [InlineData(9, 2)]
    public void A_saved_level_is_one_that_there_is(int? saved, int index)
    {
        using ContentRun run = new("""<CurrencyResourceSelfAmount id="gears" currency="Gear"/>""");
        Upgradable<CommonUpgradableLevel> saw = new();
        saw.Initialize("saw", new Levels(run.Get<CurrencyResourceSelfAmount>(), []));
        PersistentData data = [];
        if (saved != null) data.Set("CurrentLevelIndex", saved.Value);
        saw.LoadPersistentData(data);
        saw.Setup();
        Assert.Equal(index, saw.CurrentLevel!.LevelIndex);
    }

    /// <summary>Three levels; each costs 10.2 gears, in whole ones.</summary>
    private sealed class Levels(CurrencyResourceSelfAmount gears, INumber[] mults) : IUpgradableLevelProvider<CommonUpgradableLevel>
    {
        private readonly CommonUpgradableConfig _config = new("saw", 0, 2, Formula("(x+1)*10"),
            [CommonUpgradableCostFormulaConfig.Create(gears, Formula("10.2"))]);

        public bool IsAllowed { get; set; } = true;

        public int MaxLevelIndex => _config.MaxLevelIndex;

        public int StartLevelIndex => _config.StartLevelIndex;

        public CommonUpgradableLevel ProvideLevelObject(int levelIndex)
        {
            ISpendable[] costs = [.. _config.CreateCosts(gears.Context, levelIndex - 1, mults)];
            RuntimeSpendablesConsumer consumer = new(gears.Context, new SpendablesProducer_FixedList(costs), [],
                new BasicCondition(new Allowed(this), ConstantString.Empty));
            return new(gears.Context, consumer, levelIndex, costs, [], new BasicNumber(_config.ValueFormula!.Calculate(levelIndex)));
        }

        private static BasicCalculator_Formula Formula(string formula) => new(formula);

        private sealed class Allowed(Levels levels) : ReactiveBool
        {
            public override bool Value => levels.IsAllowed;
        }
    }
}
