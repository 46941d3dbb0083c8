namespace OstrelExtra.UI;

/// <summary>Leads to another popup and back, for trying out controllers.</summary>
public sealed class TestHeldPopup : APopup
{
    public APopup? next;

    public void OpenNext() => Controller?.OpenPrefab(next!);

    public void Close() => RequestClose();
}
