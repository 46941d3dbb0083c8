using Engine;
using Selvane.Sdk.Extensions;

namespace Selvane.Sdk;

/// <summary>Asks the publisher for the newest version. What he says in time counts now, what he says late counts once, at the next start.</summary>
public static class ForceAppUpdater
{
    private sealed record UpdaterResponse(string? bundle_version);

    private const string TooOldKey = "version-too-old";

    /// <param name="isLate">The player waits for nothing but this.</param>
    /// <returns>Whether this one is too old.</returns>
    public static async Task<bool> Validate(SelvaneSdkRoot root, Func<bool> isLate)
    {
        bool wasTooOld = Preferences.GetText(TooOldKey) == Utils.GetAppVersionName();
        Preferences.Delete(TooOldKey);
        Task<bool?> asking = Ask(root);
        await MainThread.Until(() => asking.IsCompleted || isLate());
        if (asking.IsCompletedSuccessfully) return await asking ?? wasTooOld;
        Remember(asking).Forget();
        return wasTooOld;
    }

    private static async Task Remember(Task<bool?> asking)
    {
        if (await asking == true) Preferences.SetText(TooOldKey, Utils.GetAppVersionName());
    }

    /// <returns>Whether this one is too old; null without an answer.</returns>
    private static async Task<bool?> Ask(SelvaneSdkRoot root)
    {
        AppKnowledge knowledge = root.AppKnowledge;
        if (!AppKnowledge.MaySend || await AddressSelector.SelectAddress(knowledge.Endpoints.ConfigUris) is not { } address) return null;
        using WebRequest request = new WebHelper(knowledge, address)
            .CreateGetRequest(knowledge.NodeId == null ? "updater" : $"node/{knowledge.NodePath}/updater", root.EventFactory.GetUpdaterEvent());
        if (await request.Ask<UpdaterResponse>() is not { bundle_version: { Length: > 0 } newest }) return null;
        return newest != Utils.GetAppVersionName();
    }
}
