using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;
using Varrow;
using Varrow.Idle;

namespace Brackwen.ForestWorkerFeature;

/// <summary>People whom the player hires for the forest. All of them are equally good.</summary>
public abstract class ForestWorker2Group : AssetContentSaveless, IAssetContentLegacy, ISheetDataProvider
{
    [LocaleKey] public string displayName = "";

    /// <summary>An upgrade whose value is the number of workers.</summary>
    [Needed] public CommonUpgradable hireCountUpgrade = null!;

    /// <summary>What they earn.</summary>
    [Needed] public AssetResource_CurrencyAbstract resource = null!;

    /// <summary>How near they have to come: the square of the distance.</summary>
    public float distanceToTree;

    /// <summary>What they can look like.</summary>
    public List<WorkerModel> workerModels = [];

    /// <summary>So many are seen in the forest at most. If more are hired, each does the work of several.</summary>
    public int room = int.MaxValue;

    public CallbackList<ForestWorker2Group> OnHireCountChanged { get; set; } = new();

    string IAssetContentLegacy.LegacyContentId => Key;

    ISheetDataProvider ISheetDataProvider.FinalProvider => this;

    ISheetData? ISheetDataProvider.SheetData => null;

    public abstract string Key { get; }

    public virtual string DisplayName => T._(displayName);

    public abstract string ProductName { get; }

    public AssetResource_CurrencyAbstract Resource => resource;

    public float DistanceToTree => distanceToTree;

    public IReadOnlyList<WorkerModel> WorkerModels => workerModels;

    public CommonUpgradable HireCountUpgrade => hireCountUpgrade;

    public virtual int MaxHireCount => hireCountUpgrade.MaxLevel;

    public virtual int HiredCount => (int)hireCountUpgrade.FinalValue;

    /// <summary>What the next worker costs; 0 if nobody else can be hired.</summary>
    public double HireCost => hireCountUpgrade.Price;

    public abstract ForestWorker2Parameters Parameters { get; }

    /// <summary>What one tree brings the player, for display.</summary>
    public abstract double TreePay { get; }

    public virtual IParameter IncomeParameter => Parameters.Earning;

    public virtual IParameter ProductivityParameter => Parameters.Productivity;

    public virtual IParameter MoveSpeedParameter => Parameters.MoveSpeed;

    public abstract CommonUpgradable MainUpgrade { get; }

    public virtual IReadOnlyList<CommonUpgradable> Upgradables => [MainUpgrade, hireCountUpgrade];

    /// <summary>Hires one more worker. Whoever calls it takes the money.</summary>
    public void Hire()
    {
        if (HiredCount < MaxHireCount) hireCountUpgrade.Upgrade();
    }

    protected virtual void SetupParameters()
    {
        Parameters.ExternalRequestSetup();
        Parameters.Prefix(Parameters.Name, propertyOnly: false);
        Parameters.MoveSpeedBase.Value = 5;
    }

    protected abstract void HireCountUpgrade_OnUpgraded(Upgradable upgradable);

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        SetupParameters();
        Listen(hireCountUpgrade.OnChanged, OnHireCountUpgradeChanged);
        Listen(hireCountUpgrade.OnUpgraded, HireCountUpgrade_OnUpgraded);
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        Parameters.Activate(true);
    }

    protected override void DoAfterRedata()
    {
        base.DoAfterRedata();
        OnHireCountChanged.Invoke(this);
    }

    private void OnHireCountUpgradeChanged()
    {
        OnHireCountChanged.Invoke(this);
        SaveLoadStatics.RequestSave(SaveRequestSource.BuyWorker);
    }

    public sealed class WorkerModel
    {
        public SupplySelector<View> viewSupply = new();

        /// <summary>How often it is chosen, against the others.</summary>
        public float weight = 1;
    }
}

/// <summary>What is known of a group of workers by name. Activators in the content files connect most of it.</summary>
public abstract class ForestWorker2Parameters : Parameters
{
    protected ForestWorker2Parameters()
    {
        Earning = Product("Earning");
        Productivity = Product("Productivity");
        MoveSpeedBase = Number("MoveSpeedBase");
        MoveSpeed = Product("MoveSpeed", MoveSpeedBase);
    }

    public IParameter Earning { get; }

    public IParameter Productivity { get; }

    public IParameter MoveSpeedBase { get; }

    public IParameter MoveSpeed { get; }
}
