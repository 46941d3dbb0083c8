using KZRA.Supports.Redirecting;

/// <summary>Leads to the season pass while there is one.</summary>
public sealed class Mission2Redirect_NewPassPopup : Mission2Redirect
{
    public override IRedirectTarget? GetRedirectTarget(Mission2 mission) =>
        NewpassMainManager.Instance?.GetAllNewpassManagers.Any(static manager => manager.CurrentPass != null) == true
            ? new RedirectTarget_OpenPopupOnly(typeof(NewpassPopup)) : null;
}

/// <summary>Counts how often the player has looked at a season pass.</summary>
public sealed class Mission2Incrementor_OpenNewpassPopup : Mission2Incrementor
{
    protected override void DoResume()
    {
        base.DoResume();
        Listen(UniversalActionManager.News<PopupDismissedAction>(), OnPopupDismissed);
    }

    private void OnPopupDismissed(PopupDismissedAction dismissed)
    {
        if (dismissed.Popup is NewpassPopup) Increment(1);
    }
}
