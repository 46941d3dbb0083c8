/*
 * Lays out wares by the kind and the order that the player picks. Starting builds both groups from
 * the wares, subscribes to them and gives them to their views; a choice in either ends in Show,
 * which filters, sorts and sets up the counter again. The chosen kind is kept in a field, while
 * the order is read from the sort group each time.
 */
using Brackwen;
using Engine;
using KZRA.Core.MVC;

namespace SmartSpawner;

/// <summary>A shop's counter: the player says which wares lie on it and in what order.</summary>
public sealed class CounterBench : SceneComponent
{
    [Needed] public IDropdownGroupView kinds = null!;
    [Needed] public SortGroupView orders = null!;
    [Needed] public DatasWithViewPrefabSpawnerView counter = null!;
    public List<Ware> wares = [];

    private DropdownGroup? _kinds;
    private SortGroup? _orders;
    private string? _kind;

    protected override void OnStarted()
    {
        _kinds = new([.. wares.Select(static ware => ware.kind).Distinct().Prepend("All").Select(static kind => new DropdownOption(kind))]);
        _kinds.OnOptionInteracted += Choose;
        _orders = new([new WareOrder("Name", static ware => ware.name), new WareOrder("Price", static ware => ware.price)]);
        _orders.OnSortGroupChanged += Show;
        kinds.Setup(_kinds);
        orders.Setup(_orders);
        // Fills the counter before the player has chosen anything.
        Show(_orders);
    }

    protected override void OnDestroyed()
    {
        _kinds?.Dispose();
        _orders?.Clean();
    }

    private void Choose(IDropdownGroup group, IDropdownOption option)
    {
        // The entry for all kinds is known by its place, not its name, and is kept as null, which
        // turns the filter in Show off.
        _kind = option == group.Options[0] ? null : option.DisplayName;
        Show(_orders!);
    }

    private void Show(SortGroup by)
    {
        // The cast holds because OnStarted puts nothing but WareOrder into the group.
        var order = (WareOrder)by.SelectedOption;
        IEnumerable<Ware> shown = wares.Where(ware => _kind == null || ware.kind == _kind).OrderBy(order.Key);
        // OrderBy is stable, so equal keys stay as listed when ascending, and Reverse turns them
        // round as well: prices 3, 5 (saw), 5 (axe) become 5 (axe), 5 (saw), 3.
        counter.Setup([.. order.Status == SortStatus.Asc ? shown : shown.Reverse()]);
    }

    private sealed class WareOrder(string name, Func<Ware, IComparable> key) : SortOption
    {
        public override string DisplayName => name;

        public Func<Ware, IComparable> Key => key;
    }
}

public sealed class Ware : IDataWithViewPrefab
{
    public string name = "", kind = "";
    public int price;
    public Sprite? picture;
    public WareView? view;

    public EngineObject? ViewPrefab => view;
}

public sealed class WareView : View<Ware>;
