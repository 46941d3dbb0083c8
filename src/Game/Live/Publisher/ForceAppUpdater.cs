using Engine;
using Selvane.Sdk.Extensions;

namespace Selvane.Sdk;

/// <summary>Asks the publisher for the newest version. What he says late counts at the next start, and until he says something else.</summary>
public static class ForceAppUpdater
{
    private sealed record UpdaterResponse(string? bundle_version);

    private const string TooOldKey = "version-too-old";

    /// <param name="isLate">The player waits for nothing but this.</param>
    /// <returns>Whether this one is too old.</returns>
    public static async Task<bool> Validate(SelvaneSdkRoot root, Func<bool> isLate)
    {
        Task asking = Ask(root);
        await MainThread.Until(() => asking.IsCompleted || isLate());
        return Preferences.GetText(TooOldKey) == Utils.GetAppVersionName();
    }

    private static async Task Ask(SelvaneSdkRoot root)
    {
        AppKnowledge knowledge = root.AppKnowledge;
        if (!AppKnowledge.MaySend || await AddressSelector.SelectAddress(knowledge.Endpoints.ConfigUris) is not { } address) return;
        using WebRequest request = new WebHelper(knowledge, address)
            .CreateGetRequest(knowledge.NodeId == null ? "updater" : $"node/{knowledge.NodePath}/updater", root.EventFactory.GetUpdaterEvent());
        if (await request.Ask<UpdaterResponse>() is not { bundle_version: { Length: > 0 } newest }) return;
        string version = Utils.GetAppVersionName();
        Preferences.SetText(TooOldKey, newest == version ? "" : version);
    }
}
