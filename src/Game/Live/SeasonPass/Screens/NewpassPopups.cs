using Engine;
using Varrow;

/// <summary>Shows a pass: the one that it is opened with, else the one that runs. While it is open the pass doesn't end by itself.</summary>
public abstract class ANewpassPopup : Popup
{
    [Needed] public NewpassView view = null!;

    public Newpass? Pass { get; private set; }

    public override bool Shows(object? data) => Find(data) == Pass;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        Pass = Find(data);
        if (Pass != null) view.Setup(Pass);
        Listen(Pass?.Active.OnActiveChanged, CloseIfOver);
    }

    protected override void OnResumed()
    {
        base.OnResumed();
        CloseIfOver();
    }

    protected override void OnDismissed()
    {
        base.OnDismissed();
        view.TearDown();
        Pass = null;
    }

    private static Newpass? Find(object? data) => data as Newpass ?? NewpassMainManager.Instance?.CurrentPass;

    private void CloseIfOver()
    {
        if (Pass is { IsActive: false }) RequestDismiss();
    }
}

/// <summary>A season with its levels and what they bring.</summary>
public abstract class ANewpassLevelsPopup : ANewpassPopup
{
    [Needed] public NewpassLevelList levels = null!;

    /// <summary>The other half is the player's now.</summary>
    public DesignerEvent? onGolden;

    /// <summary>For whoever is through: the next season may begin early.</summary>
    public void OnNewBrackwenpassPressed()
    {
        PopupController.Open<NewpassStartNewConfirmPopup>();
        Analytics.OnNewPassRefreshButton(Pass);
    }

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        Listen(Pass?.OnPremiumChanged, Celebrate);
    }

    protected override void OnShown()
    {
        base.OnShown();
        levels.ScrollToCurrentLevel();
    }

    private void Celebrate()
    {
        if (Pass is { HasPremium: true }) onGolden?.Invoke();
    }
}

/// <summary>The popup of the levels, with the goals of the pass.</summary>
public sealed class NewpassPopup : ANewpassLevelsPopup;

/// <summary>Sells the other half of a pass.</summary>
public abstract class ANewpassBuyPremiumPopup : ANewpassPopup
{
    public void ShowPremiumInfoPopup() => PopupController.Open<NewpassPremiumInfoPopup>(Pass);

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        Listen(Pass?.OnPremiumChanged, CloseIfBought);
    }

    private void CloseIfBought()
    {
        if (Pass is { HasPremium: true }) RequestDismiss();
    }
}

public sealed class NewpassBuyPremiumPopup : ANewpassBuyPremiumPopup;

/// <summary>For passes that are marked with <see cref="NewpassAntique"/>.</summary>
public sealed class NewpassBuyPremiumPopup_Antique : ANewpassBuyPremiumPopup;

/// <summary>Tells all that is in it.</summary>
public sealed class NewpassPremiumInfoPopup : ANewpassPopup;

/// <summary>Somebody greets the player at the beginning of a season.</summary>
public sealed class NewpassGreetingPopup : ANewpassPopup;

/// <summary>Asks whether the next pass shall begin already.</summary>
public sealed class NewpassStartNewConfirmPopup : ANewpassPopup
{
    public void OnAcceptPressed()
    {
        NewpassMainManager.Instance?.Test_BeginNewPass();
        RequestDismiss();
    }
}
