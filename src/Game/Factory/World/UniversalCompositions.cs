using OstrelExtra.Composition;

/// <summary>The root of what all worlds share.</summary>
public sealed class UniversalCompositions : ComposedSO
{
    public UniversalActionManager? universalActionManager;
    public UniversalActionManager? UniversalActionManager => universalActionManager;

    public UserInfoCSO? userInfo;
    public UserInfoCSO? UserInfo => userInfo;

    public LeaderboardSystem? leaderboardSystem;
    public LeaderboardSystem? LeaderboardSystem => leaderboardSystem;

    public GamePopupCSO? gamePopupCSO;
    public GamePopupCSO? GamePopups => gamePopupCSO;

    public GameEventTeaserRewardCalculatorCSO? eventTeaserRewardCalculator;
    public GameEventTeaserRewardCalculatorCSO? EventTeaserRewardCalculator => eventTeaserRewardCalculator;

    protected override bool DoHasPersistentData => false;
}
