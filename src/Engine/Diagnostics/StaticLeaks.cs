using System.Reflection;

namespace Engine;

/// <summary>
/// Static fields that lead to destroyed objects after a run has closed: the next run in the process would meet them.
/// What holds a run's state in a static field gives it back with <see cref="RunReset"/>.
/// </summary>
public static class StaticLeaks
{
    private const BindingFlags OwnStatics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly List<FieldInfo> Fields = [];
    private static int _typesSeen;

    /// <summary>What the last closed run left behind, one line for each field.</summary>
    public static IReadOnlyList<string> Found { get; private set; } = [];

    internal static void Search()
    {
        CollectFields();
        List<string> found = [];
        foreach (FieldInfo field in Fields)
            if (Complaint(field) is { } complaint) found.Add(complaint);
        Found = found;
        foreach (string line in found) Log.Warning(line);
    }

    private static void CollectFields()
    {
        if (TypeCatalog.All.Count == _typesSeen) return;
        _typesSeen = TypeCatalog.All.Count;
        Fields.Clear();
        foreach (Type type in TypeCatalog.All)
        {
            // The statics of a generic class belong to each of its uses, and nobody lists those.
            if (type.ContainsGenericParameters) continue;
            foreach (FieldInfo field in type.GetFields(OwnStatics))
                if (!field.IsLiteral && !field.IsDefined(typeof(KnowledgeAttribute)) && ObjectWalk.CanLead(field.FieldType)) Fields.Add(field);
        }
    }

    private static string? Complaint(FieldInfo field)
    {
        string name = $"{field.DeclaringType!.FullName}.{field.Name}";
        try
        {
            EngineObject? thing = ObjectWalk.FindDestroyed(field.GetValue(null));
            return thing == null ? null : $"{name} still leads to {thing}, which is destroyed.";
        }
        catch (TypeInitializationException exception)
        {
            // Reading a field initialises its class, which happens once in a process: it must not need a running game.
            return $"{name} can't be read without a running game: {exception.InnerException?.Message}";
        }
    }
}
