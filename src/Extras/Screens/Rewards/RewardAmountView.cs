/*
 * Keeps the numbers of one type of reward and derives from them the texts and yes-or-no answers
 * that a layout can show. The number setters store first and raise a change after, so a reader
 * woken by it finds the new value. MultiRewardAmountView gathers the views below its object once,
 * hands a number to those whose type matches, and can switch their objects on or off by it.
 */
using Engine;
using KZRA.Core;
using Qxv.AssetManager;
using Varrow;
using Varrow.Idle;

/// <summary>An amount of a reward with its picture, beside a second amount or what it takes. Layouts and popups set the numbers.</summary>
public sealed class RewardAmountView : ADataProvider
{
    private const string Format = "0.#";

    /// <summary>
    /// Writing this field raises no change, though the pictures and the player's current amount
    /// depend on it.
    /// </summary>
    public RewardType type;

    /// <summary>In place of the pictures of the reward.</summary>
    public AssetSelector overrideSpriteSelector = new(), overrideTMPSpriteSelector = new();

    public bool hasRequire, showSuperText;
    public string superText = "";

    public RewardType Type => type;

    public Sprite? Sprite => AssetSelector.UseValue(overrideSpriteSelector, GameConfig.Instance.GetRewardInfo(type)?.Icon);

    public Sheet? TMPSpriteAsset => AssetSelector.UseValue(overrideTMPSpriteSelector, GameConfig.Instance.GetRewardInfo(type)?.TmpSprite);

    /// <summary>A word above the amount.</summary>
    public string SuperText
    {
        get => superText;
        set
        {
            superText = value;
            TriggerChangedAll();
        }
    }

    public bool ShowSuperText
    {
        // Needs the flag and a text, so true can be set and still read back as false until
        // SuperText is filled.
        get => showSuperText && superText != "";
        set
        {
            showSuperText = value;
            TriggerChangedAll();
        }
    }

    public bool ShowRequire => hasRequire;

    public double Amount { get; private set; }

    public double Amount2 { get; private set; }

    public double Require { get; private set; }

    /// <summary>
    /// Compares the two numbers set here, not what the player owns. Equal is enough: 5 of 5 is met,
    /// and so is 0 of 0 before anything is set.
    /// </summary>
    public bool IsRequireMet => Amount >= Require;

    public string AmountOverAmount2 => Over(Amount, Amount2);

    public string AmountOverRequire => Over(Amount, Require);

    /// <summary>What the player has, over the amount; so with the next.</summary>
    public string CurrentOverAmount => Over(GetCurrentWorldAmount(), Amount);

    public string CurrentOverRequire => Over(GetCurrentWorldAmount(), Require);

    /// <summary>
    /// Reads the player's currency afresh at each call. With no world shown that counts as 0, so
    /// only an amount of 0 or less is then enough.
    /// </summary>
    public bool CurrentWorldHasEnoughForAmount => GetCurrentWorldAmount() >= Amount;

    public bool CurrentWorldHasEnoughForRequire => GetCurrentWorldAmount() >= Require;

    public void SetAmount(double d)
    {
        Amount = d;
        TriggerChangedAll();
    }

    public void SetAmount2(double d)
    {
        Amount2 = d;
        TriggerChangedAll();
    }

    public void SetRequire(double d)
    {
        Require = d;
        TriggerChangedAll();
    }

    /// <summary>0 for what is no money.</summary>
    public double GetCurrentWorldAmount() => World.Shown?.GetCurrency(RewardTypeUtils.GetCurrency(type)) ?? 0;

    private static string Over(double amount, double other) =>
        $"{new GameDouble(amount).ToString(Format, null)}/{new GameDouble(other).ToString(Format, null)}";
}

/// <summary>Sets the amounts below it by the kind of reward.</summary>
public sealed class MultiRewardAmountView : SceneComponent
{
    /// <summary>What is 0 is not seen.</summary>
    public bool setActiveWithAmount, setActiveWithRequire;

    /// <summary>
    /// Null until RewardViews is first read, then kept for good.
    /// </summary>
    private List<RewardAmountView>? _rewardViews;

    public IReadOnlyList<RewardAmountView> RewardViews
    {
        get
        {
            if (_rewardViews != null) return _rewardViews;
            // Hidden views must be found too, or a view that starts switched off could never be
            // switched on by SetActive. Views added below after this first search are not in the
            // list.
            Object.GetAllInChildren(_rewardViews = [], includeInactive: true);
            return _rewardViews;
        }
    }

    // Content files write these.

    public bool CashActive { set => SetActive(RewardType.Cash, value); }
    public double CashAmount { set => SetAmount(RewardType.Cash, value); }
    public double CashRequire { set => SetRequire(RewardType.Cash, value); }
    public bool DiamondActive { set => SetActive(RewardType.Diamond, value); }
    public double DiamondAmount { set => SetAmount(RewardType.Diamond, value); }
    public double DiamondRequire { set => SetRequire(RewardType.Diamond, value); }
    public bool BizPointActive { set => SetActive(RewardType.BizPoint, value); }
    public double BizPointAmount { set => SetAmount(RewardType.BizPoint, value); }
    public double BizPointRequire { set => SetRequire(RewardType.BizPoint, value); }
    public bool ReputationActive { set => SetActive(RewardType.Reputation, value); }
    public double ReputationAmount { set => SetAmount(RewardType.Reputation, value); }
    public double ReputationRequire { set => SetRequire(RewardType.Reputation, value); }
    public bool CardActive { set => SetActive(RewardType.Card, value); }
    public double CardAmount { set => SetAmount(RewardType.Card, value); }
    public double CardRequire { set => SetRequire(RewardType.Card, value); }

    public void SetActive(RewardType type, bool active) => Iterate(type, view => view.Object.Active = active);

    public void SetAmount(RewardType type, double amount)
    {
        Iterate(type, view => view.SetAmount(amount));
        // Runs after the number is stored and overrides an earlier SetActive: 0 or less hides the
        // views of this type, more shows them.
        if (setActiveWithAmount) SetActive(type, amount > 0);
    }

    public void SetRequire(RewardType type, double require)
    {
        Iterate(type, view => view.SetRequire(require));
        // With both flags on, the later call decides: SetAmount with 5 shows the view, and
        // SetRequire with 0 after it hides it again.
        if (setActiveWithRequire) SetActive(type, require > 0);
    }

    /// <summary>Writes the same above all that are seen.</summary>
    public void SetSupText(string text)
    {
        // Views that are off keep their old text, so switch them on before this call. It leaves
        // showSuperText as it is.
        foreach (RewardAmountView view in RewardViews)
            if (view.Object.ActiveInScene) view.SuperText = text;
    }

    /// <summary>
    /// Several views may share a type and all get the action; with no match nothing happens.
    /// </summary>
    private void Iterate(RewardType type, Action<RewardAmountView> action)
    {
        foreach (RewardAmountView view in RewardViews)
            if (view.Type == type) action(view);
    }
}
