/*
 * Gives the markup tests a small game to bind to. Setup of a view stores its data, tells listeners
 * through Changed and passes the orders of a Yard along its chains; the spawner at the end clones
 * a SaleView for each order and calls Setup on that in turn. BindingMaker turns a binding from
 * markup into a Binder, which listens to Changed and writes data into its target. Names of classes
 * and members are part of the tests, since markup and expected errors use them.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Reflection;

namespace Engine.Tests.Markup;

// The least that a game brings: views with data, a list that makes cards, and what keeps labels up to date.

public class Order
{
    public string OrderProductName = "";
    public double TotalValue;
    public int Amount;
    public Order? Next;
}

public class Yard
{
    public List<Order> Orders = [];
}

public abstract class View : SceneComponent
{
    /// <summary>
    /// ChangesOf offers these names as the changes a binding may wait for.
    /// </summary>
    public static readonly string[] Filters = ["fulfilling", "name"];

    public abstract Type DataType { get; }
    public abstract object? DataObject { get; }

    [NotAuthored] public Action<int>? Changed;
}

public class View<T> : View where T : class
{
    public List<ViewChain> chains = [];

    public override Type DataType => typeof(T);
    public override object? DataObject => Data;
    public T? Data { get; private set; }

    public void Setup(T data)
    {
        // Data must be set before Changed is raised, because listeners read it back through
        // DataObject.
        Data = data;
        // -1 has all bits set, so it passes the mask of each Binder that waits for any change at
        // all.
        Changed?.Invoke(-1);
        // The cast is reached only if there are chains, so a view of Order works as long as its
        // list is empty.
        foreach (ViewChain chain in chains) chain.target!.Show(((Yard)DataObject!).Orders);
    }
}

public class ViewChain
{
    public string dataPath = "";
    public ViewToSmartSpawner? target;
    public int refreshFlag;
}

public class YardView : View<Yard>;

public class SaleView : View<Order>
{
    [NotAuthored] public int Accepted;

    private void OnAcceptPressed() => Accepted++;
    private void OnAccept() { }
    /// <summary>
    /// Reached by name from markup, such as order.Rate(3), which is why it can be private. Rate(3)
    /// leaves 3 in Accepted, Rate(3, false) leaves 0.
    /// </summary>
    private void Rate(int stars, bool isPublic = true) => Accepted = isPublic ? stars : 0;
}

public class ViewToSmartSpawner : SceneComponent
{
    public SmartListSpawner? smartSpawner;

    public void Show(List<Order> orders)
    {
        // Only the first handler is used, so the list must not be empty if there are orders.
        foreach (Order order in orders) smartSpawner!.spawnHandlers[0].Spawn(order);
    }
}

public interface ISpawnHandler
{
    void Spawn(Order order);
}

public class SmartListSpawner : SceneComponent
{
    public List<ISpawnHandler> spawnHandlers = [];
    public SceneComponent[]? generalHandlers, targetProviders;
}

public class CommonSpawnerModule : SceneComponent, ISpawnHandler
{
    public EngineObject? prefab;
    public UiRect? parent;

    /// <summary>
    /// The prefab must be a SaleView. The clone is put under the parent before it gets its order.
    /// </summary>
    public void Spawn(Order order) => ((SaleView)prefab!).Clone(parent!.Object).Setup(order);
}

public class AnimationClipEventTeller : SceneComponent
{
    [NotAuthored] public string Heard = "";

    private void OnString(string text) => Heard += text;
}

/// <summary>Brings its own short text form.</summary>
public sealed class Place : IFromText<Place>
{
    public EngineObject? thing;
    public string member = "";

    static bool IFromText<Place>.TryRead(FieldText from, [MaybeNullWhen(false)] out Place value)
    {
        // Without a member to be found, value stays null and the result is false.
        value = from.TryFindMember(out MemberOf found) ? new() { thing = found.Thing, member = found.Name } : null;
        return value != null;
    }
}

public class NumberFormatter : SceneComponent
{
    public Place? target;
    public NumberPattern? defaultFormatEntry;

    public void SetValue_Double(double value) =>
        Members.Property(target!.thing!.GetType(), target.member)!.SetValue(target.thing,
            string.Format(CultureInfo.InvariantCulture, defaultFormatEntry!.format, value));
}

public class NumberPattern
{
    public string format = "";
    public bool toSecuredDouble;
}

/// <summary>Writes data of a view into a field, or a translation.</summary>
public class Binder : SceneComponent
{
    public EngineObject? source, target;
    public string path = "", member = "", converter = "", format = "{0}";
    public int changes;
    /// <summary>
    /// Written only when the value is still null at the end. Float turns null into 0 and formatting
    /// turns it into text, so with those it does not come into play.
    /// </summary>
    [Authored] private object? _else;

    public Binder With(Binding binding)
    {
        (source, path, changes, _else) = (binding.Source, binding.Path, binding.Changes, binding.Else);
        (target, member) = (binding.Target.Thing, binding.Target.Name);
        (converter, format) = (binding.Converter ?? "", binding.Format ?? "{0}");
        return this;
    }

    protected internal override void OnEnabled()
    {
        if (source is View view) view.Changed += Refresh;
        // Data may have been set while the binder was off, so it catches up at once.
        Refresh(-1);
    }

    protected internal override void OnDisabled()
    {
        if (source is View view) view.Changed -= Refresh;
    }

    private void Refresh(int mask)
    {
        // While changes is 0, as before With has run, even -1 stops here and the empty target is
        // not touched.
        if ((mask & changes) == 0) return;
        object? value = source is View view ? view.DataObject : null;
        // Walks the fields one by one: "Next.Amount" reads Next, then Amount. A null on the way
        // stays null to the end, and an empty path gives the data object itself.
        foreach (string name in path.Split('.', StringSplitOptions.RemoveEmptyEntries))
            value = value == null ? null : Members.Field(value.GetType(), name)!.GetValue(value);
        if (converter == "Money") value = $"{value}$";
        if (converter == "Float") value = Convert.ToSingle(value);
        if (converter is "String" or "Money" || format != "{0}") value = string.Format(CultureInfo.InvariantCulture, format, value);
        PropertyInfo? property = Members.Property(target!.GetType(), member);
        // A member that is no property is taken as a method with one argument, and the first of
        // that name is called.
        if (property != null) property.SetValue(target, value ?? _else);
        else Members.Methods(target.GetType(), member).First().Invoke(target, [value ?? _else]);
    }
}

public class BindingMaker : IBindingMaker
{
    /// <summary>
    /// Refresh compares with these same names, so a new converter needs a change in both places.
    /// </summary>
    public IReadOnlyCollection<string> Converters => ["String", "Float", "Money"];
    public IReadOnlyCollection<string> Keys => ["Order/Accept"];
    /// <summary>
    /// Null for anything but a view, which the check reports as holding no data.
    /// </summary>
    public Type? DataOf(EngineObject source) => (source as View)?.DataType;
    public IReadOnlyList<string> ChangesOf(EngineObject source) => source is View ? View.Filters : [];
    public void Bind(SceneObject on, Binding binding) => on.Add<Binder>().With(binding);

    /// <summary>
    /// Puts the key itself in brackets, such as [Order/Accept], so a test can see which key
    /// arrived.
    /// </summary>
    public void Translate(SceneObject on, MemberOf target, string key) =>
        Members.Property(target.Thing.GetType(), target.Name)!.SetValue(target.Thing, $"[{key}]");
}
