using KZRA.Core.CallbackLists;

namespace Brackwen;

/// <summary>Counts what still writes in a save. The save is over when all have left.</summary>
public sealed class SaveLoadToken
{
    private readonly List<object> _saver = [];

    public CallbackList OnChanged { get; set; } = new();

    public bool IsEmpty => _saver.Count == 0;

    /// <summary>Something could not be written: the save has to be done again.</summary>
    public bool HasFailed { get; set; }

    public void AddSaver(object saver)
    {
        _saver.Add(saver);
        OnChanged.Invoke();
    }

    public void RemoveSaver(object saver)
    {
        _saver.Remove(saver);
        OnChanged.Invoke();
    }
}
