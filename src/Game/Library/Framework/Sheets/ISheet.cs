namespace Varrow;

/// <summary>A panel that slides in below the world.</summary>
public interface ISheet
{
    event Action<ISheet> OnBeginShow;
    event Action<ISheet> OnShown;
    event Action<ISheet> OnBeginDismiss;
    event Action<ISheet> OnDismissed;
    void Dismiss(bool animate);
}
