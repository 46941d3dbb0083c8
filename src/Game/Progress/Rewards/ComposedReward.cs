using Engine;
using KZRA.Core;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

/// <summary>One reward of a bundle or a list. It gives and shows itself.</summary>
public interface IComposedReward : IComposable
{
    string ID { get; }
    RewardType Type { get; }
    World? World { get; }

    /// <summary>What lists show before the reward is given.</summary>
    GivingRewardData PreviewReward { get; }

    /// <summary>Whether the reward counts at the moment.</summary>
    bool IsActive { get; }

    CallbackList<IComposedReward> OnIsActiveChanged { get; set; }

    double GetAmount();

    /// <summary>The name with the amount.</summary>
    string GetFullName();

    string GetFullNameWithAmount(double amount);

    void GiveReward(World? world, IRewardSource? source, out GivenRewardData given);

    /// <summary>Shows the player how the reward arrives.</summary>
    void SpawnUIFX(Vector3 pos, GivenRewardData? extra, bool withAmountText);

    /// <summary>Complains if the reward does not count. Whoever gives it should have asked.</summary>
    static void AssertGiveReward(IComposedReward composedReward)
    {
        if (!composedReward.IsActive)
            Log.Error($"Error: Giving inactive reward {composedReward.Type}. Please check IsActive before giveReward(). - {composedReward}", composedReward);
    }
}

/// <summary>A reward that authors put together: children say how much, for whom, and how it is called.</summary>
public class RewardCSO : ComposedSO, IComposedReward
{
    public RewardType type;
    public double amount;

    private List<ARewardCSOExtra> _extras = [];

    public CallbackList<IComposedReward> OnIsActiveChanged { get; set; } = new();

    /// <summary>What the reward is for. Extras that stand below others follow them.</summary>
    public IReadOnlyList<ARewardCSOExtra> Extras => _extras;

    public ARewardCSOAmount? AmountCSO { get; private set; }
    public ARewardCSOName? NameCSO { get; private set; }
    public RewardIconCSO? IconCSO { get; private set; }

    /// <summary>The reward counts while this is true; always, if left out.</summary>
    public BoolCSO? ActiveConditionCSO { get; private set; }

    public virtual RewardType Type => DoGetRewardType();

    [field: Reset] public virtual bool IsActive { get; private set; }

    public virtual GivingRewardData PreviewReward
    {
        get
        {
            GivingRewardData data = new() { Type = DoGetRewardType(), Amount = GetAmount(), OverrideIcon = IconCSO?.Value };
            ModifyGivingRewardExtraData(true, ref data);
            return data;
        }
    }

    public virtual double GetAmount() => AmountCSO != null && AmountCSO.GetAmount(null, out double value) ? value : amount;

    public virtual string GetFullName() => GetFullNameWithAmount(GetAmount());

    public virtual string GetFullNameWithAmount(double amount) => NameCSO?.GetFullName(this, amount)
        ?? $"{GameConfig.Instance.GetRewardInfo(DoGetRewardType())?.DisplayName ?? PreviewReward.DisplayName ?? "Unknown"} x{new NumberDisplay(amount)}";

    public virtual void GiveReward(World? world, IRewardSource? source, out GivenRewardData given)
    {
        IComposedReward.AssertGiveReward(this);
        GivingRewardData data = new() { Source = source, Type = DoGetRewardType(), Amount = GetAmount() };
        ModifyGivingRewardExtraData(false, ref data);
        given = new(data);
        RewardCommons.GiveReward(world, data, given);
    }

    public virtual void SpawnUIFX(Vector3 pos, GivenRewardData? extra, bool withAmountText) =>
        RewardCommons.SpawnUIFX(pos, extra, DoGetRewardType(), extra?.givingData.Amount ?? GetAmount(), withAmountText);

    public void ModifyGivingRewardExtraData(bool isPreview, ref GivingRewardData d)
    {
        foreach (ARewardCSOExtra extra in _extras) extra.ModifyGivingRewardData(this, isPreview, ref d);
    }

    protected virtual RewardType DoGetRewardType() => type;

    protected override void DoWakeUp()
    {
        AmountCSO = this.GetChild<ARewardCSOAmount>();
        NameCSO = this.GetChild<ARewardCSOName>();
        IconCSO = this.GetChild<RewardIconCSO>();
        ActiveConditionCSO = this.GetChild<ConditionGroupCSO>();
        _extras = [.. this.GetChildren<ARewardCSOExtra>().SelectMany(ARewardCSOExtra.WithNested)];
        base.DoWakeUp();
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(ActiveConditionCSO, Refresh);
        Refresh();
    }

    private void Refresh()
    {
        if ((ActiveConditionCSO?.Value ?? true) == IsActive) return;
        IsActive = !IsActive;
        OnIsActiveChanged.Invoke(this);
    }
}

/// <summary>A reward that the game makes up.</summary>
public sealed class RuntimeComposedReward(World? world, GivingRewardData data) : IComposedReward
{
    /// <summary>Never raised: such a reward always counts.</summary>
    public CallbackList<IComposedReward> OnIsActiveChanged { get; set; } = new();

    public string ID { get; } = StringUtils.RandomGUID(8);
    public RewardType Type => data.Type;
    public World? World => world;
    public GivingRewardData PreviewReward => data;
    public bool IsActive => true;

    IComposable? IComposable.Parent => null;
    IReadOnlyList<IComposable> IComposable.Children => IComposableUtils.EmptyCompositions;

    private string? DisplayName => GameConfig.Instance.GetRewardInfo(data.Type)?.DisplayName ?? data.DisplayName;

    public double GetAmount() => data.Amount;

    public string GetFullName() => DisplayName ?? "";

    public string GetFullNameWithAmount(double amount) => string.Format("{0}x{1:0.##}", DisplayName, amount);

    public void GiveReward(World? world, IRewardSource? source, out GivenRewardData given)
    {
        IComposedReward.AssertGiveReward(this);
        given = new(data with { Source = source });
        RewardCommons.GiveReward(world, data, given);
    }

    public void SpawnUIFX(Vector3 pos, GivenRewardData? given, bool withAmountText) =>
        RewardCommons.SpawnUIFX(pos, given, data.Type, data.Amount, withAmountText);

    public override string ToString() => data.GetDebugFullString();

    void IComposable.SetParent(IComposable p) => throw new NotSupportedException();
}
