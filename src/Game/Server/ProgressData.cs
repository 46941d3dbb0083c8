namespace Varrow.Server;

/// <summary>How far the player has come, in the words of the server.</summary>
public sealed record ProgressData(
    int prestige, int machines, int supervisors, int orders, int chests, int premiumChests, int bizChests, double diamondSpent,
    int events, float paymentSum, float playTime, int rvs, string iaps);
