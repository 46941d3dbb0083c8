using Brackwen.SupplySupport;
using Engine;
using GameFrameworkV1;
using KZRA.Core;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;
using OstrelExtra.Composition;
using Varrow;

namespace Brackwen;

/// <summary>A charcoal kiln, put together while the game runs. Its settings are content; what it has burnt is gone with the scene.</summary>
public sealed class KilnBench : View<ValueDictionaryCSO>
{
    /// <summary>The heat at which the kiln makes a kilo a second.</summary>
    private const double DegreesForKilo = 300;

    [Needed] public LevelCSO logs = null!;
    public SpendablesConfig_Leveling logPrice = new();

    /// <summary>Degrees for so many logs.</summary>
    [Needed] public AssetCalculator warmth = null!;

    /// <summary>What a sack brings: <c>heat</c> is how hot the kiln is.</summary>
    [Needed] public FormulaCalculatorCSO worth = null!;

    /// <summary>Without it nothing burns.</summary>
    [Needed] public AConditionCSO isReady = null!;

    /// <summary>What the inspector asks for.</summary>
    [Needed] public ScriptableCondition hasHelpers = null!;
    [Needed] public SupplySpriteAsset picture = null!;
    [Needed] public UiShape glow = null!;

    private readonly BasicCalculator_Formula _bellows = new("x*1.5");
    private readonly BasicNumber _price = new();
    private CombinedCalculator _warming = null!;
    private ContributableBool _burns = null!;

    public string Owner => Data?.GetString("Owner") ?? "";
    public string Fuel => T._(Data?.GetString("Fuel") ?? "");
    public ISupplySelector<Sprite>? Picture => picture.GetSpriteSuplpy();
    public RuntimeSpendablesConsumer? LogPrice { get; private set; }
    public INumber? Heat { get; private set; }
    public INumber? Helpers { get; private set; }
    public IBool Burns => _burns;
    public IString? Missing { get; private set; }
    public IResourceAmount? Sack { get; private set; }
    public SpriteAssetString? Offer { get; private set; }

    /// <summary>Half as hot again, as long as somebody works them.</summary>
    public void UseBellows(bool isUsed)
    {
        if (isUsed) _warming.AddCalculator(_bellows);
        else _warming.RemoveCalculator(_bellows);
    }

    /// <summary>While the inspector is here, his word counts, too.</summary>
    public void Inspect(bool isHere)
    {
        if (isHere) _burns.Connect(hasHelpers);
        else _burns.Disconnect(hasHelpers);
    }

    public void SellSack()
    {
        if (Sack!.Resource.Amount.Value < Sack.Amount.Value) return;
        Sack.Resource.RemoveAmount(Sack.Amount.Value);
        logs.World.AddGold(_price.Value);
    }

    protected override void Follow(ValueDictionaryCSO data)
    {
        IContentFunctioningContext context = data.Context;
        LogPrice = new(context, new SpendablesProducer_Leveling(logPrice, logs), []);
        Listen(LogPrice.OnSpendSuccess, logs.LevelUp);
        Heat = new CalculatedNumber(logs, _warming = new([warmth]));
        Helpers = new ValueConditionNumber(hasHelpers.conditions[0]);
        _burns = new(context, LogicOperator.AND, initialValue: false);
        _burns.Connect(isReady);
        Missing = new SpecificString_ConditionCSOInstantString(isReady);
        Sack = new BasicResourceAmount(new RuntimeResource(context, null), new BasicNumber(data.GetNumber("Sack")));
        worth.SetVariable("heat", new ACalculatorCSO.CallbackVariable("heat", () => Heat.Value));
        Listen(Heat, Appraise);
        Appraise();
        Offer = new(new SupplySelector<Sheet>("coin-in-text"), new NumberString(_price), disposeString: true);

        glow.Color = data.GetColor("Glow");
        glow.UiRect!.SizeDelta = data.GetVector2("Size");
        glow.Transform.LocalPosition = data.GetVector3("Place");
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        LogPrice?.Destroy();
        foreach (IDisposable? made in new[] { Heat, Helpers, _burns, Missing as IDisposable, Offer }) made?.Dispose();
    }

    protected override void OnUpdate()
    {
        if (HasBeenSetup && _burns.Value) Sack!.Resource.AddAmount(FrameTime.Step * Heat!.Value / DegreesForKilo);
    }

    private void Appraise() => _price.SetValue(Math.Round(worth.PerformCalculate()));
}
