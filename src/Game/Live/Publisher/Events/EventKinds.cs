/*
 * Names the kinds that events tell of and turns them into the publisher's words. EventFactory
 * takes the enums as arguments, and ToText gives the text that EventData stores. A member without
 * a word of its own is sent as its lowercased name, so renaming one changes what is sent.
 */
using System.Runtime.CompilerServices;

namespace Selvane.Sdk;

public enum EventAdAction
{
    Show = 0,
    ConfirmationWindow = 1,
    Start = 2,
    Finish = 3,
    Click = 4,
}

public enum EventAdFormat
{
    Banner = 0,
    Interstitial = 1,
    Rewarded = 2,
}

public enum EventCurrencyType
{
    Hard = 0,
    Soft = 1,
    Card = 2,
}

public enum EventPlacementType
{
    Main = 0,
    LimitedTimeEvent = 1,
}

/// <summary>
/// Sent through ToString(), not ToText, so the text keeps its capitals: "FocusIn".
/// </summary>
public enum FocusReason
{
    FocusIn = 0,
    FocusOut = 1,
}

public enum QuestProgress
{
    Available = 0,
    Start = 1,
    Complete = 2,
    Finish = 3,
}

/// <summary>
/// GetQuestEvent sends this with ToString(), so LimitedTimeEvent stays whole here, while the
/// placement of that name becomes "LTE".
/// </summary>
public enum QuestType
{
    Main = 0,
    Daily = 1,
    LimitedTimeEvent = 2,
}

public enum OfferStatus
{
    Show = 0,
    Click = 1,
    Purch = 2,
    Get = 3,
}

/// <summary>What the publisher calls each kind.</summary>
internal static class EventKinds
{
    /// <param name="name">The argument to blame for a kind that there isn't.</param>
    public static string ToText<T>(this T kind, [CallerArgumentExpression(nameof(kind))] string? name = null) where T : struct, Enum => kind switch
    {
        // These patterns compare the type as well as the number, so Interstitial isn't taken for
        // ConfirmationWindow though both are 1. They must precede the IsDefined arm, which would
        // turn Rewarded into "rewarded".
        EventAdAction.ConfirmationWindow => "click",
        EventAdFormat.Interstitial => "inter",
        EventAdFormat.Rewarded => "reward",
        EventPlacementType.Main => "Main",
        EventPlacementType.LimitedTimeEvent => "LTE",
        ConfigLoadType.Reuse => "reuse_downloaded",
        _ when Enum.IsDefined(kind) => kind.ToString().ToLowerInvariant(),
        _ => throw new ArgumentOutOfRangeException(name, kind, "There is no such kind."),
    };
}
