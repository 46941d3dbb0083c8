namespace Brackwen.OrderFeature;

/// <summary>Shows the player one video at a time.</summary>
internal sealed class VideoForOrders
{
    private bool _isShown;

    /// <param name="waiting">Lets no customer come before the video is over.</param>
    public void Watch(Mediation.RewardType reward, Action onRewarded, IOrderLogicModule? waiting = null)
    {
        if (_isShown) return;
        _isShown = true;
        waiting?.RequestPause(this);
        Mediation.ShowRewardedVideoIfAvailable(reward, () =>
        {
            Stop();
            onRewarded();
        }, Stop, Stop);

        void Stop()
        {
            waiting?.UnrequestPause(this);
            _isShown = false;
        }
    }
}
