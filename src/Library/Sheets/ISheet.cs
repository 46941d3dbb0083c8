namespace Varrow;

/// <summary>A panel that slides in below the world.</summary>
public interface ISheet
{
    event Action<ISheet> OnBeginShow;
    event Action<ISheet> OnShown;
    event Action<ISheet> OnBeginDismiss;
    event Action<ISheet> OnDismissed;

    /// <param name="data">Of the class that the sheet is for.</param>
    void ShowGeneric(object data);

    /// <summary>Does what takes long when it opens for the first time, unseen and unheard.</summary>
    void Rehearse();

    /// <param name="animate">It stays in sight until the area of the sheets has slid away with it.</param>
    void Dismiss(bool animate);
}
