using System.Collections;
using System.Reflection;
using KZRA.Core.MVC;
using Varrow.Idle;

namespace KZRA.Core.Reflection;

/// <summary>Looks into the objects of the running game: what they are made of, and further into each of that.</summary>
public sealed class ObjectBrowser : View<object>
{
    private const int ListedElements = 100;

    private readonly Stack<object> _before = [];

    public string Title => $"{Data}";

    public IReadOnlyList<ObjectExposedItem> Items => Data == null ? [] : [.. ExposeObject(Data)];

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

    /// <summary>Fields come first, and the elements of a list last.</summary>
    public static IEnumerable<ObjectExposedItem> ExposeObject(object thing)
    {
        IEnumerable<MemberInfo> members = ReflectionUtils.GetAllMembers_Cached(thing.GetType(), ReflectionUtils.CommonFlags, includeParentPrivate: true)
            .Where(static member => member is FieldInfo or PropertyInfo { CanRead: true } && ReflectionUtils.IsMemberInfoNiceToSee(member));
        foreach (MemberInfo member in members.OrderBy(static member => member is PropertyInfo)) yield return new(member.Name, Read(member, thing));
        if (thing is string or not IEnumerable) yield break;
        int index = 0;
        foreach (object? element in ((IEnumerable)thing).Cast<object?>().Take(ListedElements)) yield return new($"[{index++}]", element);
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
public sealed record ObjectExposedItem(string MemberName, object? Value)
{
    public string DisplayValue => $"{Value ?? "null"}".Split('\n')[0];

    /// <summary>True if the value has no members to look into.</summary>
    public bool IsPrimitive => Value is null or string or decimal || Value.GetType() is { IsPrimitive: true } or { IsEnum: true };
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
}
