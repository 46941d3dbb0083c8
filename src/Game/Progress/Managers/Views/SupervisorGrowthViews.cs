using GameFrameworkV1;
using KZRA.Core.MVC;
using ISpendable = GameFrameworkV1.ISpendable;

namespace SupervisorV2.Views;

public class SupervisorGrowthModuleView : View<SupervisorGrowthModule>
{
    public IResource? CardResource => Data?.CardResource;

    public ILevelable? Levelable => Data?.Levelable;

    public INumber? ActualLevel => Data?.ActualLevel;

    public IUnlockable? Unlockable => Data?.Unlockable;

    public ISpendablesConsumer? UnlockConsumer => Data?.UnlockConsumer;

    public ISpendablesConsumer? UpgradeConsumer => Data?.UpgradeConsumer;
}

public sealed class SupervisorGrowthModuleView_DisplayLevel : SupervisorGrowthModuleView
{
    public double DisplayLevel => Data?.ActualLevel.Value ?? 0;

    public double NextLevel => DisplayLevel + 1;

    public double DisplayMaxLevel => Data?.Levelable.MaxLevelIndex.Value + 1 ?? 0;

    public bool IsMax => Data != null && DisplayLevel >= DisplayMaxLevel;

    protected override void Follow(SupervisorGrowthModule data)
    {
        base.Follow(data);
        Listen(data.ActualLevel, TriggerChanged_Dynamic);
    }
}

/// <summary>Knows what the player can pay for now: the hiring, or the next level.</summary>
public class SupervisorGrowthModuleView_ActiveConsumer : SupervisorGrowthModuleView
{
    public ISpendablesConsumer? ActiveConsumer { get; private set; }

    public bool IsUnlocked => Data?.Unlockable.IsUnlocked.Value ?? false;

    /// <summary>The manager is not here yet, and may be hired.</summary>
    public bool CanHire => !IsUnlocked && Data?.Unlockable.IsAvailable.Value == true;

    /// <summary>Hired, or about to be.</summary>
    public bool IsKnown => IsUnlocked || CanHire;

    /// <summary>There is a next step to pay for: not on the highest level, nor before the manager may be hired.</summary>
    public bool HasNextStep => IsUnlocked ? Data!.HasNextLevel.Value : CanHire;

    public string StepName => T._(IsUnlocked ? "Manager/Level up" : "Manager/Hire");

    /// <summary>What the next level costs besides cards.</summary>
    public IEnumerable<ISpendable> OtherCosts =>
        ActiveConsumer?.Spendables.Where(price => (price as IResourceSpendable)?.Resource != Data!.CardResource) ?? [];

    /// <summary>The next level costs nothing but cards.</summary>
    public bool IsFree => !OtherCosts.Any();

    public void TrySpend()
    {
        bool isHiring = !IsUnlocked;
        ActiveConsumer?.TrySpend();
        if (isHiring && IsUnlocked) SupervisorHiredScreen.Current?.Show(Data!.Supervisor);
    }

    protected override void Follow(SupervisorGrowthModule data)
    {
        base.Follow(data);
        Listen(data.Unlockable.IsUnlocked, OnUnlockableChanged);
        Listen(data.Unlockable.IsAvailable, OnUnlockableChanged);
        UpdateConsumer(data);
    }

    protected virtual void OnActiveConsumerChanged() => TriggerChanged_Dynamic();

    private void OnUnlockableChanged() => UpdateConsumer(Data!);

    private void UpdateConsumer(SupervisorGrowthModule data)
    {
        ActiveConsumer = data.Unlockable.IsUnlocked.Value ? data.UpgradeConsumer : data.UnlockConsumer;
        OnActiveConsumerChanged();
    }
}

/// <summary>How many cards there are of those that the next step takes.</summary>
public sealed class SupervisorGrowthModuleView_DisplayCards : SupervisorGrowthModuleView_ActiveConsumer
{
    private readonly Listening _price = new();
    private IResourceSpendable? _cardSpendable;

    public double Cards => Data?.CardResource.Amount.Value ?? 0;

    public double RequiredCards => _cardSpendable?.SpendAmount.Value ?? 0;

    public string CardProgressText { get; private set; } = "";

    /// <summary>What is missing before anybody may hire: the cards, or something else.</summary>
    public string? NeedText =>
        Data is not { Unlockable.IsAvailable.Value: false } ? CardProgressText : Data.Unlockable.AvailableCondition.ConditionString.Value;

    /// <summary>1 and more when there are enough.</summary>
    public float CardProgressValue { get; private set; }

    public bool IsCardFull { get; private set; }

    /// <summary>The player needs more cards, which only toolboxes bring.</summary>
    public bool WaitsForCards => HasNextStep && !IsCardFull;

    /// <summary>No card is missing for the next step.</summary>
    public bool HasCardsForStep => HasNextStep && IsCardFull;

    protected override void Follow(SupervisorGrowthModule data)
    {
        EndWith(() => FollowPrice(null));
        base.Follow(data);
        Listen(data.CardResource.Amount, UpdateProgress);
    }

    protected override void OnActiveConsumerChanged()
    {
        FollowPrice(ActiveConsumer!.Spendables.OfType<IResourceSpendable>().FirstOrDefault(price => price.Resource == Data!.CardResource));
        if (_cardSpendable != null) UpdateProgress();
        else TriggerChanged_Dynamic();
    }

    private void FollowPrice(IResourceSpendable? price)
    {
        _price.End();
        _price.Begin(price?.SpendAmount, UpdateProgress);
        _cardSpendable = price;
    }

    private void UpdateProgress()
    {
        CardProgressValue = RequiredCards <= 0 || !Data!.HasNextLevel.Value ? 1 : (float)(Cards / RequiredCards);
        CardProgressText = Data!.HasNextLevel.Value ? $"{Cards}/{RequiredCards}" : T._("Manager/Max");
        IsCardFull = RequiredCards <= Cards;
        TriggerChanged_Dynamic();
    }
}
