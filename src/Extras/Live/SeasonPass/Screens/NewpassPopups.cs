/// <summary>Shows a season's levels alone.</summary>
public sealed class NewpassLevelsPopup : ANewpassLevelsPopup;

/// <summary>Sells points for a pass, until its last level is reached.</summary>
public sealed class NewpassBuyPointPopup : ANewpassPopup
{
    protected override void OnBeginShow(object? data, bool animated)
    {
        base.OnBeginShow(data, animated);
        Listen(Pass?.Levels.OnLevelChanged, CloseIfMaxed);
    }

    private void CloseIfMaxed()
    {
        if (Pass is { Levels.IsLevelMaxed: true }) RequestDismiss();
    }
}
