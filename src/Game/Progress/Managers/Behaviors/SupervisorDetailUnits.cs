using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;
using KZRA.Supports.MVCxSpawner;
using Varrow;

namespace SupervisorV2;

/// <summary>Where a line about a manager is shown.</summary>
[Flags]
public enum SupervisorDetailUnitPresentContextType
{
    OnDetailPanel = 1,
    OnPortraitView = 2,
}

/// <summary>A line about a manager.</summary>
public interface ISupervisorDetailUnit : IDataWithPresenter
{
    SupervisorDetailUnitPresentContextType TargetContext { get; }
}

public class SupervisorDetailUnitConfig : IPresenter
{
    public SupervisorDetailUnitPresentContextType targetContext;
    public List<ViewEntry> viewEntries = [];

    public IView? GetView(object? model, object? locationParam) => locationParam is SupervisorDetailUnitPresentContext context
        ? viewEntries.Find(entry => entry.contextType == context.Type)?.view
        : null;

    public sealed class ViewEntry
    {
        public SupervisorDetailUnitPresentContextType contextType;
        [Needed] public View view = null!;
    }
}

public sealed record SupervisorDetailUnitPresentContext(SupervisorDetailUnitPresentContextType Type) : IPresentContext;

/// <summary>A line that no value stands in.</summary>
public sealed class SupervisorExtraDetailUnit(Supervisor supervisor, SupervisorDetailUnitConfig config) : ISupervisorDetailUnit
{
    public Supervisor Supervisor => supervisor;

    public SupervisorDetailUnitPresentContextType TargetContext => config.targetContext;

    public IPresenter GetPresenter() => config;
}

public sealed class SupervisorEffectDetailUnitConfig : SupervisorDetailUnitConfig
{
    [LocaleKey] public string effectDisplayNameKey = "";
    public string effectDisplayNameFormat = "{0}: ";
    public CommonNumberFormatter effectValueFormatter = new();

    /// <summary>The sheet of the little picture in the text.</summary>
    public SupplySelector<Sheet> supply_IconSpriteAsset = new();

    public string EffectDisplayName => string.Format(effectDisplayNameFormat, T._(effectDisplayNameKey));
}

/// <summary>What a manager does, now and one level later. The numbers belong to whoever made them.</summary>
public sealed class SupervisorEffectDetailUnit(
    INumber currentValue, INumber nextValue, IBool hasNextValue, IString displayName, INumberFormatter valueFormat,
    SupplySelector<Sheet> supply_IconSpriteAsset, SupervisorDetailUnitPresentContextType targetContext, IPresenter presenter)
    : ISupervisorDetailUnit
{
    public SupervisorEffectDetailUnit(INumber currentValue, INumber nextValue, IBool hasNextValue, SupervisorEffectDetailUnitConfig config)
        : this(currentValue, nextValue, hasNextValue, new DeferredLocalizedString(() => config.EffectDisplayName),
            config.effectValueFormatter, config.supply_IconSpriteAsset, config.targetContext, config)
    {
    }

    public INumber CurrentValue => currentValue;

    public INumber NextValue => nextValue;

    /// <summary>True when there is a next level.</summary>
    public IBool HasNextValue => hasNextValue;

    public IString DisplayName => displayName;

    public IString CurrentValueString { get; } = new NumberString(currentValue, valueFormat);

    public IString NextValueString { get; } = new NumberString(nextValue, valueFormat);

    public SupplySelector<Sheet> Supply_IconSpriteAsset => supply_IconSpriteAsset;

    public SupervisorDetailUnitPresentContextType TargetContext => targetContext;

    public IPresenter GetPresenter() => presenter;
}
