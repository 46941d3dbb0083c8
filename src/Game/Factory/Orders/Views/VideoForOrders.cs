namespace Brackwen.OrderFeature;

internal static class VideoForOrders
{
    /// <summary>Lets no customer come before the video is over.</summary>
    public static void WatchVideoFirst(this IOrderLogicModule logic, Mediation.RewardType reward, Action onRewarded)
    {
        object requester = new();
        logic.RequestPause(requester);
        Mediation.ShowRewardedVideoIfAvailable(reward, isRewarded =>
        {
            logic.UnrequestPause(requester);
            if (isRewarded) onRewarded();
        });
    }
}
