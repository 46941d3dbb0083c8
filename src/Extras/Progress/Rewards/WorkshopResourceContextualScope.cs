using Engine;

/// <summary>Says for reports why the workshop's materials come and go, until it is disposed.</summary>
public sealed class WorkshopResourceContextualScope : IDisposable
{
    private const string Unknown = "_unknown";

    private readonly string _previousPlacement = Placement, _previousItem = Item;

    static WorkshopResourceContextualScope() => RunReset.Register(static () => Placement = Item = Unknown);

    public WorkshopResourceContextualScope(string placement, string? item = null)
    {
        Placement = placement;
        Item = item ?? Item;
    }

    public static string Placement { get; private set; } = Unknown;

    public static string Item { get; private set; } = Unknown;

    public void Dispose() => (Placement, Item) = (_previousPlacement, _previousItem);
}
