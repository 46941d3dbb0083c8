using System.Reflection;

namespace Engine;

/// <summary>Follows references from object to object, private ones included.</summary>
internal static class ObjectWalk
{
    private const int MostSteps = 20_000;
    private const BindingFlags OwnFields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<Type, FieldInfo[]> FieldsByType = [];

    /// <summary>The nearest destroyed object that something leads to, if it is not too far away.</summary>
    public static EngineObject? FindDestroyed(object? start)
    {
        if (start == null) return null;
        HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
        Queue<object> waiting = new([start]);
        for (int steps = 0; steps < MostSteps && waiting.TryDequeue(out object? thing); steps++)
        {
            if (thing is EngineObject { IsDestroyed: true } destroyed) return destroyed;
            if (!thing.GetType().IsValueType && !seen.Add(thing)) continue;
            AddNeighbours(thing, waiting);
        }
        return null;
    }

    /// <summary>Whether a value of that type can hold a reference that is worth following.</summary>
    public static bool CanLead(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type.IsPointer || type.IsFunctionPointer || type == typeof(string)) return false;
        if (type.IsValueType) return FieldsOf(type).Length > 0;
        if (type.IsArray) return CanLead(type.GetElementType()!);
        if (type.IsInterface || type == typeof(object) || typeof(Delegate).IsAssignableFrom(type)) return true;
        // Of the platform's own objects only containers hold ours.
        string space = type.Namespace ?? "";
        return type.IsGenericType || !space.StartsWith("System") || space.StartsWith("System.Collections");
    }

    private static void AddNeighbours(object thing, Queue<object> into)
    {
        switch (thing)
        {
            case Delegate call:
                foreach (Delegate one in call.GetInvocationList()) Add(one.Target, into);
                break;
            case Array items:
                if (CanLead(items.GetType().GetElementType()!))
                    foreach (object? item in items) Add(item, into);
                break;
            default:
                foreach (FieldInfo field in FieldsOf(thing.GetType())) Add(field.GetValue(thing), into);
                break;
        }
    }

    private static void Add(object? thing, Queue<object> into)
    {
        if (thing != null && CanLead(thing.GetType())) into.Enqueue(thing);
    }

    private static FieldInfo[] FieldsOf(Type type)
    {
        if (FieldsByType.TryGetValue(type, out FieldInfo[]? known)) return known;
        List<FieldInfo> fields = [];
        for (Type? at = type; at != null; at = at.BaseType)
            foreach (FieldInfo field in at.GetFields(OwnFields))
                if (CanLead(field.FieldType)) fields.Add(field);
        return FieldsByType[type] = [.. fields];
    }
}
