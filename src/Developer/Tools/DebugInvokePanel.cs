using System.Globalization;
using System.Reflection;
using Engine;
using KZRA.Core;

/// <summary>Goes along a typed path of members and calls, such as <c>GameplayVariables.Instance.GetUniverse()</c>, and tells what is there.</summary>
/// <remarks>A <c>&gt;</c> in the class's name stands for the points of its namespace. Arguments name their type: <c>Add(i:3,s:abc)</c>.</remarks>
public sealed class DebugInvokePanel : SceneComponent
{
    private const BindingFlags Any = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    [Needed] public UiInput input = null!;
    public UiToggle? toggleContinuous;
    public UiLabel? output;

    public void DebugInvoke()
    {
        ClearOutput();
        string path = input.Text.Trim();
        if (path.Length == 0) return;
        string[] steps = path.Split('.');
        string className = steps[0].Replace('>', '.');
        if (TypeUtils.GetTypeEasySearch(className) is not { } type)
        {
            Tell("No class for " + className);
            return;
        }
        Tell($"Starting class {type.FullName}");
        try
        {
            InvokeRecursive(type, null, 1, steps.AsSpan(1));
        }
        catch (Exception exception) when (exception is FormatException or OverflowException)
        {
            Log.Error(exception.Message);
        }
    }

    public void ClearOutput() => output?.Text = "";

    /// <param name="text">A letter for the type, a colon and the value.</param>
    /// <exception cref="FormatException">It is no such value.</exception>
    public static object? EvaluateValuePair(string text)
    {
        string[] parts = text.Split(':', StringSplitOptions.TrimEntries);
        if (parts.Length < 2) throw new FormatException($"\"{text}\" needs a type, as in i:3.");
        string value = parts[1];
        return parts[0] switch
        {
            "b" => bool.Parse(value),
            "i" or "isec" => int.Parse(value, CultureInfo.CurrentCulture),
            "l" or "lsec" => long.Parse(value, CultureInfo.CurrentCulture),
            "f" or "fsec" => float.Parse(value, CultureInfo.CurrentCulture),
            "d" or "dsec" => double.Parse(value, CultureInfo.CurrentCulture),
            "s" => value,
            "t" => TypeUtils.GetTypeEasySearch(value),
            _ => null,
        };
    }

    protected override void OnUpdate()
    {
        if (toggleContinuous is { IsOn: true }) DebugInvoke();
    }

    /// <summary>All members of that name, and on from each.</summary>
    private void InvokeRecursive(Type? type, object? target, int depth, ReadOnlySpan<string> steps)
    {
        if (type == null || steps.IsEmpty) return;
        string step = steps[0].Trim();
        int bracket = step.IndexOf('(');
        object?[] arguments = bracket < 0 || step.Length <= bracket + 2 ? [] : [.. step[(bracket + 1)..^1].Split(',').Select(EvaluateValuePair)];
        string name = bracket < 0 ? step : step[..bracket];
        foreach (MemberInfo member in KZRA.Core.ReflectionUtils.GetAllMembers(type, Any, includeParentPrivate: true))
        {
            if (member.Name != name || bracket >= 0 && (member is not MethodInfo method || method.GetParameters().Length != arguments.Length)) continue;
            object? value = Read(member, target, arguments);
            Tell($"{new string('-', depth)} {step} -> {value} ({value?.GetType()})");
            InvokeRecursive(value?.GetType(), value, depth + 1, steps[1..]);
        }
    }

    /// <returns>Null for what fails.</returns>
    private static object? Read(MemberInfo member, object? target, object?[] arguments)
    {
        try
        {
            return member switch
            {
                FieldInfo field => field.GetValue(target),
                PropertyInfo property => property.GetValue(target),
                MethodInfo method => method.Invoke(target, arguments),
                _ => null,
            };
        }
        // Methods that are still open to types, and those that answer what can't be boxed, fail in ways of their own.
        catch (Exception exception) when (exception is TargetException or TargetInvocationException or TargetParameterCountException or ArgumentException
            or InvalidOperationException or NotSupportedException)
        {
            return null;
        }
    }

    private void Tell(string line) => output?.Text += output.Text.Length > 0 ? "\n" + line : line;
}
