namespace OstrelExtra.Composition;

/// <summary>Happens at the first start of the game on each day. Days begin at midnight, universal time.</summary>
public sealed class DailyLoginActionReceiverCSO : ActionCSO
{
    private const double Day = 86_400;

    /// <summary>0 if there was none.</summary>
    [field: SavedMoment("LastLoginTime")] public double LastLoginTime { get; private set; }

    protected override void DoResume()
    {
        base.DoResume();
        ReceiveLogin();
    }

    private void ReceiveLogin()
    {
        double now = GameplayStatics.CurrentTime;
        if (Math.Floor(now / Day) <= Math.Floor(LastLoginTime / Day)) return;
        LastLoginTime = now;
        TriggerAction();
    }
}
