using System.Text.Json;
using Engine;
using Selvane.Sdk.Extensions;

namespace Selvane.Sdk.Ads;

/// <summary>Lets the publisher choose under which name the videos of a player are sold. His last answer is kept for the next start.</summary>
public static class Segmentation
{
    /// <param name="exists">If true, the next start uses this unit at once, without waiting for a new answer.</param>
    private sealed record RequestToken(string? ad_unit, bool exists, string? request_id)
    {
        private const int UnitLength = 16;

        public bool IsUsable => ad_unit?.Length == UnitLength;
    }

    private const string AnswerKey = "config";

    /// <summary>Asks for the player's groups. Until there is an answer, things are sold as to everybody else.</summary>
    public static async Task Setup(SelvaneSdkRoot root)
    {
        RequestToken? known = Preferences.GetRecord<RequestToken>(AnswerKey);
        bool isChosen = known is { exists: true, IsUsable: true };
        if (isChosen) Use(known!);
        if (await Ask(root) is { } answer)
        {
            Preferences.SetText(AnswerKey, JsonSerializer.Serialize(answer));
            known = answer;
        }
        if (!isChosen && known is { IsUsable: true }) Use(known);
    }

    private static void Use(RequestToken answer) => Mediation.ShouldHotSwitchRewardedID(answer.ad_unit!, answer.request_id ?? "").Forget();

    private static async Task<RequestToken?> Ask(SelvaneSdkRoot root)
    {
        await MainThread.Until(static () => AppKnowledge.MaySend);
        if (await AddressSelector.SelectAddress(root.AppKnowledge.Endpoints.MediationUris) is not { } address) return null;
        using WebRequest request = new WebHelper(root.AppKnowledge, address).CreateGetRequest("v3/device_funnel/", root.EventFactory.GetAdUnitEvent());
        return await request.Ask<RequestToken>();
    }
}
