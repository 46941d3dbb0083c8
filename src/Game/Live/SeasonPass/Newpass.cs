using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

/// <summary>Weeks of play with a ladder of rewards. It can come again, and begins anew each time.</summary>
public sealed class Newpass : ComposedSO, IRewardSource, IRewardTarget, INewpassResetForOldpass
{
    /// <summary>What reports call the pass.</summary>
    public string nameID = "";
    public NewpassType type;

    /// <summary>In reports: for what the player gets what was left at the end.</summary>
    public string analyticsContext = "";

    private IReadOnlyList<INewpassChild> _passChilds = [];
    private IReadOnlyList<INewpassUpdatee> _passUpdatees = [];

    /// <summary>Raised when the pass begins, before <see cref="OnRenewed"/>.</summary>
    public CallbackList<Newpass> OnRenew { get; set; } = new();
    public CallbackList<Newpass> OnRenewed { get; set; } = new();
    public CallbackList<Newpass> OnEnd { get; set; } = new();
    public CallbackList<Newpass> OnPremiumChanged { get; set; } = new();

    public ANewpassManager Manager { get; private set; } = null!;

    /// <summary>Whether the pass may begin.</summary>
    public AvailableCSO Available { get; private set; } = null!;

    public NewpassActive Active { get; private set; } = null!;
    public NewpassLevels Levels { get; private set; } = null!;
    public NewpassTiming Timing { get; private set; } = null!;
    public NewpassVisualConfig VisualConfig { get; private set; } = null!;

    /// <summary>Lit while something waits in it.</summary>
    public NotiGroupCSO Noti { get; private set; } = null!;

    public Mission2Manager? Missions { get; private set; }
    public NewpassExternalXP? ExternalXP { get; private set; }
    public NewpassPurchaseXP? PurchaseXP { get; private set; }

    public bool IsActive => Active.IsActive;

    /// <summary>The player has paid for the other half.</summary>
    [field: Saved("HasPremium")] public bool HasPremium { get; private set; }

    /// <summary>What its runs were called.</summary>
    [field: Saved("IterationIDs")] public List<string> IterationIDs { get; } = [];

    /// <summary>How often the pass has begun.</summary>
    [field: Saved("Iteration")] public int Iteration { get; private set; }

    /// <summary>The player looks at it or pays for it: then it doesn't end.</summary>
    public bool IsInUse => PopupController.Opened.Any(popup => popup is ANewpassPopup { Pass: { } shown } && shown == this)
        || Store.Instance.ProductUnderWay?.BonusByType(Inventory.BonusType.NewpassPremium) != null;

    string? IRewardTarget.DisplayName => VisualConfig.PassPointName;

    Sprite? IRewardTarget.Icon => VisualConfig.PassPointIcon;

    /// <summary>Does nothing: the pass has the points already.</summary>
    void IRewardTarget.Give(World? world, in GivingRewardData giving, GivenRewardData given) { }

    public bool HasIterated(string iterationID) => IterationIDs.Contains(iterationID);

    public void SetPremium(bool hasPremium)
    {
        HasPremium = hasPremium;
        OnPremiumChanged.Invoke(this);
    }

    public void BeginNew(string? iterationID)
    {
        IterationIDs.Add(iterationID ?? $"unamed_ite_{IterationIDs.Count + 1}");
        Iteration++;
        RenewPass();
    }

    public void RenewPass()
    {
        SetPremium(false);
        Timing.SetBeginNow();
        foreach (INewpassChild child in _passChilds) child.OnPassRenew(this);
        OnRenew.Invoke(this);
        foreach (INewpassChild child in _passChilds) child.OnPassRenewed(this);
        OnRenewed.Invoke(this);
    }

    public void ForceEnd() => Timing.ForceEnd();

    /// <summary>Puts it back as if it had never run. One that runs goes on.</summary>
    public void ResetForOldpass()
    {
        IterationIDs.Clear();
        Iteration = 0;
    }

    public void DoCurrentPassManagedUpdate(float dt)
    {
        foreach (INewpassUpdatee updatee in _passUpdatees) updatee.OnCurrentPassManagedUpdate(this, dt);
    }

    protected override void OnParentSet() => Manager = RequireNearestParent<ANewpassManager>();

    protected override void DoWakeUp()
    {
        Available = RequireChild<AvailableCSO>();
        Active = RequireChild<NewpassActive>();
        Levels = RequireChild<NewpassLevels>();
        Timing = RequireChild<NewpassTiming>();
        VisualConfig = RequireChild<NewpassVisualConfig>();
        Noti = RequireChild<NotiGroupCSO>();
        Missions = this.GetChild<Mission2Manager>();
        ExternalXP = this.GetChild<NewpassExternalXP>();
        PurchaseXP = this.GetChild<NewpassPurchaseXP>();
        IComposable[] all = [.. this.Iterate()];
        _passChilds = [.. all.OfType<INewpassChild>()];
        _passUpdatees = [.. all.OfType<INewpassUpdatee>()];
        base.DoWakeUp();
        Listen(Timing.OnEnd, OnTimeOver);
    }

    private void OnTimeOver()
    {
        foreach (INewpassChild child in _passChilds) child.OnPassEnd(this);
        OnEnd.Invoke(this);
    }
}
