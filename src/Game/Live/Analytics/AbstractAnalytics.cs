using Engine;

namespace Varrow;

/// <summary>Puts the game's events into the words of one of the parties that analyse them.</summary>
/// <param name="start">Tells whether the party can be reached from here.</param>
public abstract class AbstractAnalytics(Func<Task<bool>> start)
{
    private bool _isStarted;

    public string Name => GetType().Name;

    /// <summary>Whether the service can be told of events.</summary>
    public bool Ready { get; private set; }

    public async Task Initialize()
    {
        if (_isStarted) return;
        _isStarted = true;
        try
        {
            Ready = await start();
            if (Ready) OnStarted();
            else Log.Warning($"{Name} can't be used here.");
        }
        catch (Exception exception)
        {
            // The game does not need it.
            Log.Warning($"{Name} does not start. {exception.Message}");
        }
    }

    /// <param name="data">The next party gets the same: what is added here, it hears, too.</param>
    public abstract void LogEvent(string name, float? value, Dictionary<string, string> data);

    /// <param name="data">What is known besides the product.</param>
    public virtual void LogPurchased(Inventory.Product product, Dictionary<string, string> data) { }

    protected virtual void OnStarted() { }

    protected static Dictionary<string, object?> ToValues(Dictionary<string, string> data) =>
        data.ToDictionary(static pair => pair.Key, static pair => (object?)pair.Value);
}
