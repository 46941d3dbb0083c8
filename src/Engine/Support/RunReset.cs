using System.Reflection;

namespace Engine;

/// <summary>
/// A static field that holds the state of a run, or a class of which all do. After the run, what can be null is null, numbers are 0,
/// collections are empty, and other objects are new ones. What begins in another way registers with <see cref="RunReset"/>, and so do
/// generic classes.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class)]
public sealed class RunStateAttribute : Attribute;

/// <summary>Brings statics that hold the state of a run back to their first value.</summary>
public static class RunReset
{
    private static readonly List<Action> Resets = [];

    [Knowledge] private static IReadOnlyList<FieldInfo>? _seen;
    [Knowledge] private static Action[] _marked = [];

    /// <summary>A registration is for the process, since static initialisers run only once.</summary>
    public static void Register(Action reset)
    {
        lock (Resets) Resets.Add(reset);
    }

    internal static void Run()
    {
        if (_seen != StaticFields.All) _marked = [.. (_seen = StaticFields.All).Where(IsMarked).Select(ResetOf)];
        Action[] resets;
        lock (Resets) resets = [.. Resets, .. _marked];
        foreach (Action reset in resets) reset();
    }

    private static bool IsMarked(FieldInfo field) =>
        field.IsDefined(typeof(RunStateAttribute)) || field.DeclaringType!.IsDefined(typeof(RunStateAttribute), inherit: false);

    private static Action ResetOf(FieldInfo field)
    {
        Type type = field.FieldType;
        if (type.IsValueType || new NullabilityInfoContext().Create(field).WriteState == NullabilityState.Nullable)
            return () => field.SetValue(null, null);
        if (type == typeof(string)) return () => field.SetValue(null, "");
        return type.GetMethod("Clear", Type.EmptyTypes) is { } clear
            ? () => clear.Invoke(field.GetValue(null), null)
            : () => field.SetValue(null, Activator.CreateInstance(type, nonPublic: true));
    }
}
