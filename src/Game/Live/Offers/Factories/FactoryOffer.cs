using Engine;
using GameFrameworkV1;

/// <summary>Gives a factory's offer a look of its own. What it leaves out is as with all others.</summary>
public sealed class FactoryOfferVisualConfig : AssetContentSaveless
{
    /// <summary>The template of the popup that sells it.</summary>
    public BundleOfferPopup? popup;

    /// <summary>The template of its card among other offers.</summary>
    public SceneObject? card;

    /// <summary>The manager whose cards are in it is its picture.</summary>
    public bool displayManager = true;
}

/// <summary>Which offer of a factory it is: what the player did with one decides which comes next.</summary>
public enum FactoryOfferType
{
    None = 0,

    /// <summary>The offer for players who have let the first or the last one go.</summary>
    NonBuyer_1 = 10,

    /// <summary>The first offer.</summary>
    Buyer_2 = 20,

    /// <summary>The last offer, for players who have bought the one before.</summary>
    Final_3 = 30,
}

/// <summary>A bundle that belongs to a factory and is offered once, for some days.</summary>
public sealed class FactoryOffer : BundleOffer
{
    public enum States
    {
        None = 0,
        Show = 10,

        /// <summary>The offer's time is over, but the player is still reading or paying.</summary>
        LastChance = 20,
        Purchased = 30,
        Declined = 40,
    }

    /// <summary>In seconds.</summary>
    public double duration = 172_800;

    /// <summary>Counted from 1.</summary>
    public int factoryNumber;

    public FactoryOfferType type;

    /// <summary>Gives it a look of its own.</summary>
    public FactoryOfferVisualConfig? visualConfig;

    [field: Saved("State")] public States State { get; private set; }

    [field: SavedMoment("ExpireTime")] public double ExpireTime { get; internal set; }

    /// <summary>The reports know that the player has seen the offer.</summary>
    [field: Saved("HasSentShowAnalytics")] public bool HasSentShowAnalytics { get; private set; }

    public FactoryOfferType Type => type;

    public int PrestigeIndex => factoryNumber - 1;

    public override bool IsOffered => State is States.Show or States.LastChance;

    /// <summary>The player has bought it, or let it go.</summary>
    public bool IsDecided => State is States.Purchased or States.Declined;

    public override BundleOfferPopup? OwnPopup => visualConfig?.popup;

    public override SceneObject? OwnCard => visualConfig?.card;

    /// <summary>The whole manager of whom there are cards in it, else its picture.</summary>
    public override Sprite? Picture => (visualConfig is { displayManager: true } ? Manager?.DisplayModule.FullBodyIcon : null) ?? base.Picture;

    private Supervisor? Manager =>
        RewardBundle.Rewards.FirstOrDefault(static reward => reward.Type == RewardType.Card)?.PreviewReward.Supervisor;

    public override double RemainingTime => State == States.Show ? Math.Max(0, ExpireTime - GameplayStatics.CurrentTime) : 0;

    public void ActivateOffer()
    {
        if (State != States.None) return;
        ExpireTime = GameplayStatics.CurrentTime + duration;
        SetState(States.Show);
    }

    public void DeclineOffer() => SetState(States.Declined);

    public override void OnOfferDisplayed()
    {
        if (HasSentShowAnalytics) return;
        HasSentShowAnalytics = true;
        base.OnOfferDisplayed();
    }

    internal void ResetStateToNone()
    {
        HasSentShowAnalytics = false;
        SetState(States.None);
    }

    /// <summary>Ends it when its time is over.</summary>
    internal void CheckTime()
    {
        if (!IsOffered || GameplayStatics.CurrentTime <= ExpireTime) return;
        SetState(this.IsInHands ? States.LastChance : States.Declined);
    }

    protected override void OnBought() => SetState(States.Purchased);

    private void SetState(States state)
    {
        if (State == state) return;
        State = state;
        OnOfferChanged.Invoke();
    }
}
