using Engine;
using KZRA.Core.CallbackLists;

/// <summary>The way to the help desk.</summary>
public sealed class HelpshiftHelper
{
    [RunState] private static HelpshiftHelper? _instance;

    private HelpshiftHelper() { }

    /// <summary>Raised when there may be new messages.</summary>
    public CallbackList OnStatusChanged { get; set; } = new();

    public static HelpshiftHelper Instance => _instance ??= new();

    /// <summary>The service that answers players. Without one, they get no answer.</summary>
    [field: RunState] public static IHelpDesk? Desk { get; set; }

    public int UnreadMessagesNum { get; private set; }

    public bool HasNoti => UnreadMessagesNum > 0;

    public void Setup()
    {
        if (Desk == null) return;
        Desk.UnreadCounted -= SetUnreadMessage;
        Desk.UnreadCounted += SetUnreadMessage;
        RequestUnreadMessageCount();
    }

    /// <summary>An answer is more urgent than what others have asked.</summary>
    public void OnClick()
    {
        if (HasNoti) ShowConversation();
        else ShowFAQs();
    }

    public void ShowConversation() => Desk?.ShowConversation(HelpShiftContent.GetCifs());

    public void ShowFAQs() => Desk?.ShowFAQs(HelpShiftContent.GetCifs());

    public void ShowSingleFAQ(string id) => Desk?.ShowSingleFAQ(id);

    public void ShowFAQSection(string id) => Desk?.ShowFAQSection(id);

    public void RequestUnreadMessageCount() => Desk?.CountUnread();

    private void SetUnreadMessage(int count)
    {
        UnreadMessagesNum = count;
        OnStatusChanged.Invoke();
    }
}
