using Engine;
using OstrelExtra;

/// <summary>Follows links that lead into the game, such as <c>brackweninc://hs-faq/123</c>.</summary>
public sealed class DeeplinkController : SingletonMono<DeeplinkController>
{
    private const string Scheme = "brackweninc://", NoLink = "[none]";

    /// <summary>In the order in which they came.</summary>
    public List<string> Deeplinks { get; } = [];

    /// <summary>The last link that came.</summary>
    public string DeeplinkURL { get; private set; } = NoLink;

    public void HandleURL(string url)
    {
        Logger.Log<DeeplinkController>(url);
        string[] words = (url.StartsWith(Scheme, StringComparison.Ordinal) ? url[Scheme.Length..] : url).Split('/');
        if (words.Length < 2) return;
        if (words[0] == "hs-faq") HelpshiftHelper.Instance.ShowSingleFAQ(words[1]);
        else if (words[0] == "hs-section") HelpshiftHelper.Instance.ShowFAQSection(words[1]);
    }

    protected override void OnStarted()
    {
        Device.LinkOpened += Receive;
        if (Device.LaunchLink is { Length: > 0 } link) Receive(link);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Device.LinkOpened -= Receive;
    }

    private void Receive(string link)
    {
        DeeplinkURL = link;
        Deeplinks.Add(link);
        HandleURL(link);
    }
}
