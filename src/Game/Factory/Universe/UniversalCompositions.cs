using OstrelExtra.Composition;

/// <summary>The root of what all worlds share.</summary>
public sealed class UniversalCompositions : ComposedSO
{
    /// <summary>Holds where a feature does not say when it is available.</summary>
    public AvailableCSO? defaultAvailableTrue;
    public AvailableCSO? DefaultAvailableTrue => defaultAvailableTrue;

    /// <summary>Holds where a feature does not say when it is available, and better stays closed.</summary>
    public AvailableCSO? defaultAvailableFalse;
    public AvailableCSO? DefaultAvailableFalse => defaultAvailableFalse;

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
}
