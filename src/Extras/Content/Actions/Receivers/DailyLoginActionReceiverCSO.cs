using GameFrameworkV1;

namespace OstrelExtra.Composition;

/// <summary>Happens at the first start of the game on each day. Days begin at midnight, universal time.</summary>
[BeginsAfter(typeof(RewardCSO))]
public sealed class DailyLoginActionReceiverCSO : ActionCSO
{
    /// <summary>0 if there was none.</summary>
    [field: SavedMoment("LastLoginTime")] public double LastLoginTime { get; private set; }

    protected override void DoResume()
    {
        base.DoResume();
        ReceiveLogin();
    }

    private void ReceiveLogin()
    {
        if (GameplayStatics.Today <= (int)(LastLoginTime / TimeSpan.SecondsPerDay)) return;
        LastLoginTime = GameplayStatics.CurrentTime;
        TriggerAction();
    }
}
