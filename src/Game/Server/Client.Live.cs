/*
 * Gives the game's features their server calls, each with an endpoint, its parameters and the type
 * that the answer is turned into. Read sends a GET with a query, Tell a signed POST with fields;
 * both add the player's token and go through Ask. While the client is not Online, nothing is sent
 * and the callback gets a network error at once. Answer wraps such a callback method in a task for
 * code that awaits.
 */
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Varrow.Server;

// What features ask while the game runs: events, leaderboards, passes, purchases and what the makers have set.
public static partial class Client
{
    // Whether there is any use in asking.

    public static bool CanEvent => Online;

    /// <summary>
    /// The calls below don't consult these properties. One made while they are false is still
    /// answered, by Ask with a network error.
    /// </summary>
    public static bool CanLeaderboard => Online;

    public static bool CanGamePass => Online;

    public static bool CanGift => Online;

    public static bool CanPurchasing => Online;

    public static bool CanRemoteConfig => Online;

    public static bool CanGEventAndGLeaderboard => Online;

    /// <summary>The one that the player can join, or take the rewards of.</summary>
    public static void GetCurrentEvent(Action<EventResponseData>? onCompleted) =>
        Read("event/current", "", static response => new(response), onCompleted);

    /// <summary>
    /// The id goes in the posted fields, so it doesn't pass through Query and is sent along even
    /// when empty.
    /// </summary>
    public static void JoinEvent(string eventId, Action<ResponseData>? onCompleted) =>
        Tell("event/join", new() { ["time"] = Now, ["eid"] = eventId }, static response => new ResponseData(response), onCompleted);

    /// <param name="progress">What else the server should keep; may be empty.</param>
    public static void UpdateEventScore(string eventId, double score, string progress, Action<ResponseData>? onCompleted) =>
        Tell("event/update", new()
        {
            ["time"] = Now,
            ["eid"] = eventId,
            ["cash_acquired"] = score.ToString(CultureInfo.InvariantCulture),
            ["progress"] = progress,
        }, static response => new ResponseData(response), onCompleted);

    /// <summary>
    /// Carries no score, so a change of score needs UpdateEventScore as well. The progress text and
    /// the milestone go out as given, with no check of their content or range.
    /// </summary>
    public static void UpdateEventDetailedProgress(string eventId, string progress, int milestoneIndex,
        Action<ResponseData>? onCompleted) =>
        Tell("event/detailed_progress",
            new() { ["time"] = Now, ["eid"] = eventId, ["progress"] = progress, ["milestone"] = milestoneIndex },
            static response => new ResponseData(response), onCompleted);

    /// <summary>
    /// Read as plain ResponseData, whereas RedeemEventReward has an answer type of its own.
    /// </summary>
    public static void ClaimEventReward(string eventId, Action<ResponseData>? onCompleted) =>
        Tell("event/claim", new() { ["time"] = Now, ["eid"] = eventId }, static response => new ResponseData(response), onCompleted);

    /// <summary>Takes the rewards of an event that is over.</summary>
    public static void RedeemEventReward(string eventId, Action<EventRedeemRewardResponseData>? onCompleted) =>
        Tell("event/redeem", new() { ["time"] = Now, ["eid"] = eventId, ["_v"] = Api.API_VERSION },
            static response => new(response), onCompleted);

    /// <summary>Asks for what the makers send to the player.</summary>
    public static void GetGift(Action<GiftResponseData>? onCompleted) =>
        Read("gift/get", "", static response => new(response), onCompleted);

    /// <summary>
    /// The version is in the fields here and also in the address, because PostProcessURLQuery looks
    /// for "_v=" only in the address. Both are 13.
    /// </summary>
    public static void RedeemGift(string giftId, Action<GiftResponseData>? onCompleted) =>
        Tell("gift/redeem", new() { ["id"] = giftId, ["_v"] = Api.API_VERSION }, static response => new(response), onCompleted);

    /// <summary>Asks the server for any gift, to try gifts out.</summary>
    public static void AddRandomGift(Action<GiftResponseData>? onCompleted) =>
        Read("test/gift-add", "rnd=1", static response => new(response), onCompleted);

    /// <summary>
    /// An id of "a b" gives "leaderboard/get?id=a%20b&amp;_v=13&amp;_coun=zz". An empty one leaves
    /// out the id pair.
    /// </summary>
    public static void GetLeaderboardFromID(string leaderboardID, Action<LeaderboardResponseData>? onCompleted) =>
        Read("leaderboard/get", Query("id", leaderboardID), static response => new(response), onCompleted);

    /// <summary>
    /// Takes the id of an event, not of a leaderboard, and so has its own endpoint and parameter
    /// name.
    /// </summary>
    public static void GetLeaderboardFromServerEventID(string serverEventID, Action<LeaderboardResponseData>? onCompleted) =>
        Read("leaderboard/my_leaderboard", Query("eid", serverEventID), static response => new(response), onCompleted);

    /// <summary>
    /// Posts although it only asks, so an empty id stays among the fields instead of being left out
    /// as Query would do.
    /// </summary>
    public static void GetLeaderboardResults(string leaderboardID, Action<LeaderboardResultsResponseData>? onCompleted) =>
        Tell("leaderboard/results", new() { ["leaderboard_id"] = leaderboardID }, static response => new(response), onCompleted);

    /// <summary>
    /// The rank is a number and needs no escaping. With an empty event id the query starts as
    /// "&amp;rank=5", and the rank is still sent.
    /// </summary>
    public static void GetLeaderboardTemplateGroup(string serverEventID, int rank, Action<LeaderboardGroupResponseData>? onCompleted) =>
        Read("leaderboard/get_template_group", $"{Query("seid", serverEventID)}&rank={rank}", static response => new(response),
            onCompleted);

    public static void GetLeaderboardTemplateGroups(string serverEventID, Action<LeaderboardGroupsResponseData>? onCompleted) =>
        Read("leaderboard/get_template_groups", Query("seid", serverEventID), static response => new(response), onCompleted);

    /// <summary>
    /// Each value is escaped on its own, so an "&amp;" inside one can't split the query: "u1" and
    /// "a&amp;b" give "uid=u1&amp;ldb_id=a%26b".
    /// </summary>
    public static void GetLeaderboardUserRank(string uid, string leaderboardID, Action<LeaderboardUserRankResponseData>? onCompleted) =>
        Read("leaderboard/get_user_rank", $"{Query("uid", uid)}&{Query("ldb_id", leaderboardID)}", static response => new(response),
            onCompleted);

    /// <summary>
    /// Names no pass and no player; the token alone tells the server whose pass is meant.
    /// </summary>
    public static void GetGamePass(Action<GamePassResponseData>? onCompleted) =>
        Read("gamepass/current", "", static response => new(response), onCompleted);

    /// <summary>
    /// The parameter is "event_id" here but "eid" in the event calls above; the names belong to the
    /// endpoints and can't be swapped.
    /// </summary>
    public static void GetGenericEvent(string eventId, Action<GEventResponseData>? onCompleted) =>
        Read("gevent/get", Query("event_id", eventId), static response => new(response), onCompleted);

    public static void GetGenericLeaderboardByID(string ldbID, Action<GLeaderboardResponseData>? onCompleted) =>
        Read("gleaderboard/get_leaderboard", Query("ldb_id", ldbID), static response => new(response), onCompleted);

    /// <summary>
    /// Only looks the leaderboard up; JoinGenericLeaderboardByEventID takes the same id but posts
    /// it.
    /// </summary>
    public static void GetGenericLeaderboardByEventID(string eventID, Action<GLeaderboardResponseData>? onCompleted) =>
        Read("gleaderboard/my_leaderboard_by_event_id", Query("event_id", eventID), static response => new(response), onCompleted);

    /// <summary>
    /// A GET with "ldb_id", unlike GetLeaderboardResults, which posts "leaderboard_id".
    /// </summary>
    public static void GetGenericLeaderboardResults(string ldbID, Action<GLeaderboardResultsResponseData>? onCompleted) =>
        Read("gleaderboard/get_results", Query("ldb_id", ldbID), static response => new(response), onCompleted);

    /// <summary>
    /// The answer has the same type as that of the look-ups, so a caller can handle both alike.
    /// </summary>
    public static void JoinGenericLeaderboardByEventID(string eventID, Action<GLeaderboardResponseData>? onCompleted) =>
        Tell("gleaderboard/join", new() { ["event_id"] = eventID }, static response => new(response), onCompleted);

    /// <param name="actionIdentifier">For what the player gets it.</param>
    public static void UpdateGenericLeaderboardScore(
        string ldbID, double score, string actionIdentifier, Action<GLeaderboardResponseData>? onCompleted) =>
        Tell("gleaderboard/update_score", new() { ["ldb_id"] = ldbID, ["score"] = score, ["identifier"] = actionIdentifier },
            static response => new(response), onCompleted);

    /// <summary>
    /// Send doesn't repeat a request. After a network error the claim may never have left the
    /// device, or only its answer may have been lost, so ask for the state again before showing a
    /// result.
    /// </summary>
    public static void ClaimGenericLeaderboardRewards(string ldbID, Action<GLeaderboardClaimResponseData>? onCompleted) =>
        Tell("gleaderboard/claim_rewards", new() { ["ldb_id"] = ldbID }, static response => new(response), onCompleted);

    public static void GetCurrentGrandContestEvent(Action<GEventResponseData>? onCompleted) =>
        Read("grand_contest/get_current", "", static response => new(response), onCompleted);

    /// <summary>
    /// The explicit caller text replaces the method name that the compiler would fill in, so a
    /// complaint names the event too: "Cannot GetGrandContestEventByID e7!"
    /// </summary>
    public static void GetGrandContestEventByID(string eventId, Action<GEventResponseData>? onCompleted) =>
        Read("grand_contest/get_by_id", Query("event_id", eventId), static response => new(response), onCompleted,
            $"{nameof(GetGrandContestEventByID)} {eventId}");

    /// <summary>
    /// Sends no id, so the caller learns which event it is only from the answer.
    /// </summary>
    public static void ProvideOrderFeverStartEvent(Action<GEventResponseData>? onCompleted) =>
        Read("orderfever/provide_start", "", static response => new(response), onCompleted);

    public static void GetCurrentOrderFeverEvent(Action<GEventResponseData>? onCompleted) =>
        Read("orderfever/get_current", "", static response => new(response), onCompleted);

    /// <summary>
    /// Adds the id to the caller text, so that complaints about different events can be told apart.
    /// </summary>
    public static void GetOrderFeverEventByID(string eventId, Action<GEventResponseData>? onCompleted) =>
        Read("orderfever/get_by_id", Query("event_id", eventId), static response => new(response), onCompleted,
            $"{nameof(GetOrderFeverEventByID)} {eventId}");

    public static void GetRemoteConfig(string type, Action<RemoteConfigResponseData>? onCompleted) =>
        Read("remoteconfig/get", Query("type", type), static response => new(response), onCompleted);

    /// <summary>
    /// The compiler fills in the direct caller of Read, so a complaint about this call names
    /// GetRemoteConfig.
    /// </summary>
    public static void GetRemoteConfig_SocialNotice(Action<RemoteConfigResponseData>? onCompleted) =>
        GetRemoteConfig("social_notice", onCompleted);

    /// <summary>
    /// Answered with the same type as GetRemoteConfig, so the same code can handle both.
    /// </summary>
    public static void SendRemoteConfigEvent(string eventName, Action<RemoteConfigResponseData>? onCompleted) =>
        Tell("remoteconfig/event", new() { ["event"] = eventName }, static response => new(response), onCompleted);

    /// <param name="price">In the player's money.</param>
    /// <param name="lte">Bought in the world of an event.</param>
    public static void Purchase(
        string status, string productId, string transactionId, string currency, float price, float priceUSD, bool lte, string storeName) =>
        Tell("purchase", new()
        {
            ["os"] = Settings.Os,
            ["status"] = status,
            ["product_id"] = productId,
            ["transaction_id"] = transactionId,
            ["currency"] = currency,
            ["price"] = price,
            ["price_usd"] = priceUSD,
            ["lte"] = lte,
            ["store_name"] = storeName,
        }, static response => new ResponseData(response), null);

    /// <summary>
    /// The answer passes through Send like the others, so an ended session is noticed here too.
    /// While Online is false no ping leaves the device, so it can't show that the connection is
    /// back; that takes Bootstrap.
    /// </summary>
    public static void Ping(Action<ResponseData>? onCompleted) => Read("account/ping", "", static response => new(response), onCompleted);

    /// <summary>Lets a question be awaited: <c>await Client.Answer&lt;GiftResponseData&gt;(Client.GetGift)</c>.</summary>
    public static Task<T> Answer<T>(Action<Action<T>> question)
    {
        // The question must call back exactly once: a second SetResult throws, and without one the
        // await never ends. A failed request arrives as a normal result, not as an exception. The
        // awaiting code may go on inside the callback itself.
        TaskCompletionSource<T> answer = new();
        question(answer.SetResult);
        return answer.Task;
    }

    /// <summary>Servers read it on every device.</summary>
    private static string Now => TimeController.Instance.ServerNow.ToString("O", CultureInfo.InvariantCulture);

    /// <summary>Nothing for an empty value: then the server takes what belongs to the player.</summary>
    private static string Query(string name, string value) =>
        string.IsNullOrWhiteSpace(value) ? "" : $"{name}={Uri.EscapeDataString(value)}";

    /// <summary>
    /// The compiler fills in caller with the name of the calling method, which Ask uses for its
    /// complaint.
    /// </summary>
    private static void Read<T>(
        string endpoint, string query, Func<ServerResponse, T> read, Action<T>? onCompleted, [CallerMemberName] string caller = "") =>
        Ask(caller, answer => Api.Get(endpoint, query, Auth.Token, answer), read, onCompleted);

    /// <summary>
    /// T comes from the callback's type, which is why most callers can write new(response).
    /// Purchase passes null as its callback, so its lambda has to name ResponseData.
    /// </summary>
    private static void Tell<T>(
        string endpoint, Dictionary<string, object?> data, Func<ServerResponse, T> read, Action<T>? onCompleted,
        [CallerMemberName] string caller = "") =>
        Ask(caller, answer => Api.Post(endpoint, data, Auth.Token, answer), read, onCompleted);
}
