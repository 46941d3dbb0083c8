using Engine;
using Varrow;
using Varrow.Idle;
using Varrow.Server;

namespace Brackwen;

public static partial class SaveLoadStatics
{
    [RunState] private static readonly List<object> SaveUploaderOrProgressor = [];

    /// <summary>What was saved is still on its way to the server.</summary>
    public static bool IsSaveUploadOrProgressing => SaveUploaderOrProgressor.Count > 0;

    /// <param name="marker">Something on its way; <see cref="RemoveUploaderOrProgressor"/> has to follow in any case.</param>
    public static void AddUploaderOrProgressor(object marker) => SaveUploaderOrProgressor.Add(marker);

    public static void RemoveUploaderOrProgressor(object marker) => SaveUploaderOrProgressor.Remove(marker);

    /// <summary>How far the player has come, for the server.</summary>
    public static ProgressData CreateProgressData()
    {
        Universe? universe = Universe.Instance;
        World? world = universe?.MainWorld;
        return new(
            prestige: world?.PrestigeIndex ?? 0,
            machines: -1,
            supervisors: world?.SupervisorManager.AllSupervisors.Count(static s => s.IsHired)
                ?? 0,
            orders: (int)(world?.Statistics.TotalOrderProcessed ?? 0),
            chests: (int)(world?.Statistics.TotalChestOpened ?? 0),
            premiumChests: (int)(world?.Statistics.TotalPremiumChestOpened ?? 0),
            bizChests: (int)(world?.Statistics.TotalBizChestOpened ?? 0),
            diamondSpent: world?.Statistics.TotalDiamondSpent ?? 0,
            events: universe?.LteWorld?.JoinCount ?? 0,
            paymentSum: Store.PaymentSum,
            playTime: Analytics.TimePlayedSeconds / 3600,
            rvs: Mediation.WatchVideoCount,
            iaps: string.Join(',',
                Store.ValidatedTransactions.GroupBy(static t => t.productID).Select(static g => $"{g.Key}({g.Count()})")));
    }

    /// <returns>To be called when the upload is over.</returns>
    internal static Action<bool> TrackUpload()
    {
        object marker = new();
        AddUploaderOrProgressor(marker);
        return _ => RemoveUploaderOrProgressor(marker);
    }
}
