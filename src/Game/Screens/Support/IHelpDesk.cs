/// <summary>The people who help players, as this program reaches them.</summary>
public interface IHelpDesk
{
    /// <summary>How many of their messages the player has not read.</summary>
    event Action<int>? UnreadCounted;

    /// <summary>Asks how many messages are unread. The answer comes by the event.</summary>
    void CountUnread();

    /// <param name="fields">What they see beside the player's question.</param>
    void ShowConversation(IReadOnlyDictionary<string, HelpShiftField> fields);

    /// <inheritdoc cref="ShowConversation"/>
    void ShowFAQs(IReadOnlyDictionary<string, HelpShiftField> fields);

    void ShowSingleFAQ(string id);

    void ShowFAQSection(string id);
}

/// <param name="Type">n: a number; sl: a line; ml: lines; b: true or false.</param>
public sealed record HelpShiftField(string Type, string Value);
