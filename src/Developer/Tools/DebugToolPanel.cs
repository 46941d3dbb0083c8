/*
 * Static commands for the debug menu, each acting directly on the shown world, the gift manager,
 * the client or the sign-in service, followed by a small memory readout. The factory commands do
 * nothing during a transition. Unlinking starts one task per surplus sign-in method, and each task
 * holds its own interface blocker until it ends.
 */
using Engine;
using OstrelExtra.Debugging;
using Varrow;
using Varrow.Authentication;
using Varrow.Idle;
using Varrow.Server;

/// <summary>Shortcuts to the next factory, to what the servers have, and out of the account.</summary>
[DebugAutoItemClass]
public static class DebugToolPanel
{
    private const string Group = "Tool Panel";

    [DebugAutoItem(Group, "Next factory")]
    public static void Prestige()
    {
        // With a MaxIndex of 4, a world at index 3 may still go on to 4, but at 4 nothing happens.
        if (World.Shown is not { } world || world.PrestigeIndex >= world.PrestigeContainer.MaxIndex
            || GameplayStatics.IsInTransition) return;
        int next = world.PrestigeIndex + 1;
        // The pending index is set before the switch is requested, and both get the same number.
        world.SetPendingPrestigeIndex(next);
        GameplayStatics.RequestWorldPrestige(world, next);
    }

    [DebugAutoItem(Group, "First factory")]
    public static void ResetPrestige()
    {
        if (World.Shown is { } world && !GameplayStatics.IsInTransition) GameplayStatics.RequestWorldPrestige(world, 0);
    }

    [DebugAutoItem(Group, "Gift")]
    public static void GiftAdd()
    {
        if (Universe.Instance?.GiftManager is not { } gifts) return;
        // A new gift is requested only while none is present; it is fetched in the callback, once
        // the request has reported back.
        if (gifts.CurrentGift != null) Utils.ShowSystemAlert("Gift already exist", "Please redeem before adding new gift", "Ok");
        else Client.AddRandomGift(_ => gifts.FetchGift().Forget());
    }

    [DebugAutoItem(Group, "Ask for the event")]
    public static void EvtFetch() => GameEventController.Current?.MainFetch(blocking: true, null);

    /// <summary>
    /// Without a user id, an empty text is copied.
    /// </summary>
    [DebugAutoItem(Group, "Copy user id")]
    public static void CopyFirebaseUserID() => (Client.UserId ?? "").CopyToClipboard();

    [DebugAutoItem(Group, "How the account stands")]
    public static void LogClient() => Log.Info(
        $"Online {Client.Online}, CanUpload {Client.CanUpload}, CanProgress {Client.CanProgress}, "
        + $"CanChangeProvider {Client.CanChangeProvider}, Auth is available {Client.Auth.IsAvailable}");

    /// <summary>Leaves the player the first way to sign in, and no other.</summary>
    [DebugAutoItem(Group, "Unlink account")]
    public static void UnlinkSocial()
    {
        if (FirebaseAuthService.Party is not { CurrentUser: { } user } party) return;
        if (user.Methods.Count < 2) Log.Info("Only 1 provider, unlink does not work");
        // Skip(1) keeps the first method: of three, the second and third are unlinked, without
        // waiting for one another. With fewer than two nothing is left to do, so the message above
        // is the only effect.
        foreach (string method in user.Methods.Skip(1)) Unlink(party, method).Forget();
    }

    [DebugAutoItem(Group, "Log out", EndsPlay = true)]
    public static void LogOut() => Client.Auth.SignOut(static isDone => Utils.ShowSystemAlert(
        "Log Out", isDone ? "Signed out of Firebase. Please restart game manually." : "Failed. Please try again.", "Ok"));

    private static async Task Unlink(IIdentityParty party, string method)
    {
        (string, string) blocker = ("unlinkingsocial", method);
        // The method is part of the key, which keeps the blockers of simultaneous unlinks apart.
        BlockUIStatics.RegisterBlocker(blocker);
        try
        {
            await party.Unlink(method);
        }
        finally
        {
            // Runs after a failed unlink too; otherwise the interface would stay blocked.
            BlockUIStatics.UnregisterBlocker(blocker);
        }
    }
}

/// <summary>What the program takes of the computer.</summary>
[DebugAutoItemGUI("Memory")]
public sealed class ProfilerStatistic : DebugItem_GUI.IGUI
{
    /// <summary>
    /// Decimal megabytes: 250,000,000 bytes show as 250.
    /// </summary>
    private const double Mega = 1e6;

    public void OnGUI(DebugPanel panel)
    {
        GCMemoryInfo memory = GC.GetGCMemoryInfo();
        // No collection is forced, so drawing the label doesn't itself cause one. The committed
        // size below dates from the latest garbage collection, while the working set covers the
        // whole process.
        panel.Label($"MonoUsed: {GC.GetTotalMemory(forceFullCollection: false) / Mega:F} MB");
        panel.Label($"MonoHeap: {memory.TotalCommittedBytes / Mega:F} MB");
        panel.Label($"TotalReserved: {Environment.WorkingSet / Mega:F} MB");
    }
}
