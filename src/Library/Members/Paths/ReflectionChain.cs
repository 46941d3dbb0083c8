namespace KZRA.Core.Reflection;

/// <summary>A path from a type to a value deep inside its objects. Found once for each type and path, then shared.</summary>
public sealed class ReflectionChain
{
    private static readonly Dictionary<(Type?, string), ReflectionChain> Chains = [];

    private ReflectionChain(Type? rootObjType, string path)
    {
        RootObjType = rootObjType;
        using (new ReflectionWrapper.Info($"Chain {rootObjType} > {path}")) Address = ReflectionAddress.GetOrCreate(rootObjType, path);
    }

    public Type? RootObjType { get; }

    /// <summary>The first step; it knows the next.</summary>
    public ReflectionAddress Address { get; }

    public static ReflectionChain GetOrCreate(object? rootObj, string? path) => GetOrCreateFromType(path, rootObj?.GetType());

    public static ReflectionChain GetOrCreateFromType(string? path, Type? rootObjType)
    {
        var key = (rootObjType, path ?? "");
        if (!Chains.TryGetValue(key, out ReflectionChain? chain)) Chains[key] = chain = new(rootObjType, key.Item2);
        return chain;
    }

    /// <summary>Null if something on the way is missing.</summary>
    public object? GetFinalValue(object? rootObj0)
    {
        GetLastEntry(rootObj0, out _, out _, out object? value);
        return value;
    }

    public void SetFinalValue(object? rootObj0, object? o)
    {
        object? target = rootObj0;
        for (ReflectionAddress? address = Address; address != null; address = address.NextAddress)
        {
            if (address.IsFinalAddress)
            {
                address.SetValue(target, o);
                return;
            }
            target = address.GetValue(target);
        }
        ReflectionWrapper.LogError($"ReflectionChain invalid. Cant find final target. {RootObjType} -> {Address}");
    }

    /// <summary>The last step, the object that it is applied to and the value that it gives.</summary>
    public void GetLastEntry(object? rootObj0, out object? rootObj, out ReflectionAddress address, out object? nextObj)
    {
        rootObj = rootObj0;
        address = Address;
        nextObj = address.GetValue(rootObj);
        while (address.NextAddress is { } next)
        {
            rootObj = nextObj;
            address = next;
            nextObj = address.GetValue(rootObj);
        }
    }

    /// <summary>The root object, then the value after each step.</summary>
    public IEnumerable<object?> IterateValues(object? rootObj0) => IterateValuesAndAddress(rootObj0).Select(entry => entry.Value);

    /// <summary>The values along the path, each with the step that comes next; the last has none.</summary>
    public IEnumerable<(object? Value, ReflectionAddress? Next)> IterateValuesAndAddress(object? rootObj0)
    {
        object? value = rootObj0;
        for (ReflectionAddress? address = Address; address != null; address = address.NextAddress)
        {
            yield return (value, address);
            value = address.GetValue(value);
        }
        yield return (value, null);
    }
}
