using System.Collections;
using System.Reflection;
using Engine;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using Varrow.Idle;

namespace KZRA.Core.Reflection;

/// <summary>Looks into the objects of the running game: what they are made of, and further into each of that.</summary>
public sealed class ObjectBrowser : View<object>
{
    private const int ListedElements = 100;

    /// <summary>From one look at the values to the next, in real seconds.</summary>
    private const double UpdateInterval = 0.2;

    private readonly Stack<object> _before = [];
    private double _nextUpdate;

    public string Title => $"{Data}";

    public IReadOnlyList<ObjectExposedItem> Items { get; private set; } = [];

    /// <summary>The values follow the game by themselves.</summary>
    public bool AutoUpdate { get; private set; } = true;

    public void OpenUniverse() => Open(Universe.Instance);

    public void Open(object? thing)
    {
        if (thing == null) return;
        if (Data != null) _before.Push(Data);
        Setup(thing);
    }

    /// <summary>To what was open before, or out.</summary>
    public void Back()
    {
        if (_before.TryPop(out object? thing)) Setup(thing);
        else TearDown();
    }

    /// <summary>Looks at everything anew, also for elements that have come to a list.</summary>
    public void ManualUpdate()
    {
        if (Data is { } thing) Setup(thing);
    }

    public void ToggleAutoUpdate() => AutoUpdate = !AutoUpdate;

    /// <summary>Fields come first, and the elements of a list last.</summary>
    public static IEnumerable<ObjectExposedItem> ExposeObject(object thing)
    {
        IEnumerable<MemberInfo> members = ReflectionUtils.GetAllMembers_Cached(thing.GetType(), ReflectionUtils.CommonFlags, includeParentPrivate: true)
            .Where(static member => member is FieldInfo or PropertyInfo { CanRead: true } && ReflectionUtils.IsMemberInfoNiceToSee(member));
        foreach (MemberInfo member in members.OrderBy(static member => member is PropertyInfo)) yield return new(member.Name, () => Read(member, thing));
        if (thing is string or not IEnumerable) yield break;
        int count = ((IEnumerable)thing).Cast<object?>().Take(ListedElements).Count();
        for (int i = 0; i < count; i++)
        {
            int index = i;
            yield return new($"[{index}]", () => ((IEnumerable)thing).Cast<object?>().ElementAtOrDefault(index));
        }
    }

    protected override void OnUpdate()
    {
        if (!AutoUpdate || FrameTime.RealSeconds < _nextUpdate) return;
        _nextUpdate = FrameTime.RealSeconds + UpdateInterval;
        foreach (ObjectExposedItem item in Items) item.UpdateValue();
    }

    protected override void _BindData(object? data)
    {
        base._BindData(data);
        Items = data == null ? [] : [.. ExposeObject(data)];
    }

    protected override void _UnbindData()
    {
        base._UnbindData();
        Items = [];
    }

    private static object? Read(MemberInfo member, object thing)
    {
        try
        {
            return ReflectionUtils.GetMemberInfoValue(member, thing);
        }
        catch (Exception exception)
        {
            return exception;
        }
    }
}

/// <summary>A member of an object, or an element of a list.</summary>
public sealed class ObjectExposedItem
{
    private readonly Func<object?> _read;

    public ObjectExposedItem(string memberName, Func<object?> read)
    {
        (MemberName, _read) = (memberName, read);
        UpdateValue();
    }

    public CallbackList OnValueChanged { get; set; } = new();

    public string MemberName { get; }

    public object? Value { get; private set; }

    public string DisplayValue { get; private set; } = "";

    /// <summary>True if the value has no members to look into.</summary>
    public bool IsPrimitive => Value is null or string or decimal || Value.GetType() is { IsPrimitive: true } or { IsEnum: true };

    public void UpdateValue()
    {
        Value = _read();
        string shown = $"{Value ?? "null"}".Split('\n')[0];
        if (shown == DisplayValue) return;
        DisplayValue = shown;
        OnValueChanged.Invoke();
    }
}

/// <summary>A line of the browser. Pressing it leads into the object.</summary>
public sealed class ObjectExposedItemView : View<ObjectExposedItem>
{
    public string MemberName => Data?.MemberName ?? "";
    public string DisplayValue => Data?.DisplayValue ?? "";

    public void Open()
    {
        if (Data is { IsPrimitive: false }) GetInParents<ObjectBrowser>()?.Open(Data.Value);
    }

    protected override void Follow(ObjectExposedItem data) => Listen(data.OnValueChanged, TriggerChangedAll);
}
