using Engine;
using Varrow;

/// <summary>Shows a pass: the one that it is opened with, else the one that runs. While it is open the pass doesn't end by itself.</summary>
public abstract class ANewpassPopup : Popup
{
    [Needed] public NewpassView view = null!;

    private readonly Listening _listening = new();

    public Newpass? Pass { get; private set; }

    public override bool Shows(object? data) => Find(data) == Pass;

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        Pass = Find(data);
        if (Pass != null) view.Setup(Pass);
        _listening.End();
        _listening.Begin(Pass?.Active.OnActiveChanged, CloseIfOver);
    }

    protected override void OnResumed()
    {
        base.OnResumed();
        CloseIfOver();
    }

    protected override void OnDismissed()
    {
        base.OnDismissed();
        _listening.End();
        view.TearDown();
        Pass = null;
    }

    private static Newpass? Find(object? data) => data as Newpass ?? NewpassMainManager.Instance?.CurrentPass;

    private void CloseIfOver()
    {
        if (Pass is { IsActive: false }) RequestDismiss();
    }
}

/// <summary>The season: its levels with what they bring, and its goals.</summary>
public sealed class NewpassPopup : ANewpassPopup
{
    [Needed] public NewpassLevelList levels = null!;

    /// <summary>For whoever is through: the next season may begin early.</summary>
    public void OnNewBrackwenpassPressed()
    {
        PopupController.Instance?.Show<NewpassStartNewConfirmPopup>(dismissCurrent: false);
        Analytics.OnNewPassRefreshButton(Pass);
    }

    protected override void OnShown()
    {
        base.OnShown();
        levels.ScrollToCurrentLevel();
    }
}

/// <summary>Sells the other half of a pass.</summary>
public sealed class NewpassBuyPremiumPopup : ANewpassPopup
{
    public void ShowPremiumInfoPopup() => PopupController.Instance?.Show<NewpassPremiumInfoPopup>(data: Pass, dismissCurrent: false);

    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        Pass?.OnPremiumChanged.Add(CloseIfBought);
    }

    protected override void OnDismissed()
    {
        Pass?.OnPremiumChanged.Remove(CloseIfBought);
        base.OnDismissed();
    }

    private void CloseIfBought(Newpass pass)
    {
        if (pass.HasPremium) RequestDismiss();
    }
}

/// <summary>Tells all that is in it.</summary>
public sealed class NewpassPremiumInfoPopup : ANewpassPopup;

/// <summary>Somebody greets the player at the beginning of a season.</summary>
public sealed class NewpassGreetingPopup : ANewpassPopup;

/// <summary>Asks whether the next pass shall begin already.</summary>
public sealed class NewpassStartNewConfirmPopup : Popup
{
    public void OnAcceptPressed()
    {
        NewpassMainManager.Instance?.Test_BeginNewPass();
        RequestDismiss();
    }
}
