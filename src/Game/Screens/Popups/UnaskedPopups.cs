using Engine;
using Varrow;

/// <summary>Authored: in which order popups come that open by themselves, for all features.</summary>
public sealed class UnaskedPopups : AuthoredAsset
{
    /// <summary>What the player has to hear; what stands nowhere comes behind it.</summary>
    public List<NamedType<Popup>> news = [];

    /// <summary>What wants something of the player: one in a visit, and never at its beginning.</summary>
    public List<NamedType<Popup>> requests = [];

    private static UnaskedPopups? Instance => Assets.Find<UnaskedPopups>("UnaskedPopups");

    public static bool IsRequest(Type popup) => Instance?.requests.Exists(named => named.Type == popup) ?? false;

    public static int PlaceOf(Type popup)
    {
        if (Instance is not { } list) return 0;
        int place = list.news.FindIndex(named => named.Type == popup), request = list.requests.FindIndex(named => named.Type == popup);
        return place >= 0 ? place : list.news.Count + 1 + request;
    }
}
