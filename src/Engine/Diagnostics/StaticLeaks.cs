using System.Reflection;

namespace Engine;

/// <summary>
/// Static fields that lead to destroyed objects after a run has closed: the next run in the process would meet them.
/// What holds a run's state in a static field gives it back with <see cref="RunReset"/>.
/// </summary>
public static class StaticLeaks
{
    [Knowledge] private static IReadOnlyList<FieldInfo>? _all;
    [Knowledge] private static FieldInfo[] _leading = [];

    /// <summary>What the last closed run left behind, one line for each field.</summary>
    public static IReadOnlyList<string> Found { get; private set; } = [];

    internal static void Search()
    {
        if (_all != StaticFields.All) _leading = [.. (_all = StaticFields.All).Where(static field =>
            !field.IsDefined(typeof(KnowledgeAttribute)) && ObjectWalk.CanLead(field.FieldType))];
        List<string> found = [];
        foreach (FieldInfo field in _leading)
            if (Complaint(field) is { } complaint) found.Add(complaint);
        Found = found;
        foreach (string line in found) Log.Warning(line);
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
