/*
 * Makes a method found by reflection callable with typed text. SetMethod stores the method, its
 * parameters and an argument array of the same length. InvokeMethod fills that array from the text
 * and calls the method on the object that TargetObjectGetter finds at that moment, or on null
 * without a getter. SetTargetObjectGetter checks its path when it is set, not when the item runs.
 */
using System.Globalization;
using System.Reflection;
using System.Text.Json;
using Engine;
using KZRA.Core;

namespace OstrelExtra.Debugging;

/// <summary>Calls a method, with what the developer has written between commas.</summary>
public sealed class DebugItem_Method : DebugItem
{
    public DebugItem_Method(string id, MethodInfo method) : base(id) => SetMethod(method);

    public MethodInfo Method { get; private set; } = null!;

    public ParameterInfo[] Parameters { get; private set; } = [];

    /// <summary>The arguments of the latest call.</summary>
    public object?[] Params { get; private set; } = [];

    public bool HasParams => Parameters.Length > 0;

    /// <summary>Null for a static method.</summary>
    public Func<object?>? TargetObjectGetter { get; set; }

    /// <inheritdoc cref="DebugAutoItemAttribute.EndsPlay"/>
    public bool EndsPlay { get; init; }

    public void SetMethod(MethodInfo method)
    {
        (Method, Parameters) = (method, method.GetParameters());
        // InvokeMethod walks Parameters by the length of this array, so the two have to change
        // together.
        Params = new object?[Parameters.Length];
    }

    public void SetTargetObjectGetter(string? path) => TargetObjectGetter = TryGetGetter(path);

    /// <param name="arguments">Arguments that are left out take the defaults that the method declares.</param>
    public void InvokeMethod(string? arguments)
    {
        // Null gives no parts, but an empty text gives one empty part. For (int a, int b = 5), "3"
        // calls with 3 and 5, and in "3, 4, 9" the 9 is ignored.
        string[] parts = arguments == null ? [] : arguments.Split(',', StringSplitOptions.TrimEntries);
        for (int i = 0; i < Params.Length; i++)
            Params[i] = i < parts.Length ? ConvertValue(Parameters[i], parts[i])
                : Parameters[i].HasDefaultValue ? Parameters[i].DefaultValue
                : throw new ArgumentException($"{Label} needs {Parameters.Length} values, divided by commas: {Parameters[i].Name} is missing.");
        // DoNotWrapExceptions lets the method's own exception reach the caller, not a
        // TargetInvocationException around it.
        Method.Invoke(TargetObjectGetter?.Invoke(), BindingFlags.DoNotWrapExceptions, null, Params, null);
    }

    /// <exception cref="FormatException">The text is no such value.</exception>
    public static object? ConvertValue(ParameterInfo parameter, string text)
    {
        // If reading as JSON fails, the error is logged and the text goes on to the plain
        // conversion, so a string parameter still receives it as written.
        if (text.StartsWith('{'))
        {
            try
            {
                return JsonSerializer.Deserialize(text, parameter.ParameterType);
            }
            catch (Exception exception) when (exception is JsonException or NotSupportedException)
            {
                Log.Error(exception.Message);
            }
        }
        // Enums go their own way because Convert.ChangeType can't make one from text.
        return parameter.ParameterType.IsEnum
            ? Enum.Parse(parameter.ParameterType, text, ignoreCase: true)
            : Convert.ChangeType(text, parameter.ParameterType, CultureInfo.CurrentCulture);
    }

    /// <param name="path">A class, a point, and a static function of it.</param>
    public static Func<object?>? TryGetGetter(string? path)
    {
        if (string.IsNullOrWhiteSpace(path)) return null;
        int end = path.LastIndexOf('.');
        // "Game.Shop.Find" gives "Game.Shop" and "Find". Without a point, end is -1: the class
        // name is empty and the whole path is the name.
        string className = path[..Math.Max(end, 0)], name = path[(end + 1)..];
        MethodInfo? method = null;
        // Each check relies on the one before it, and the first that fails gives the message.
        string? fault = TypeUtils.GetType(className) is not { } type ? $"null class {className}"
            : (method = type.GetMethod(name, BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)) == null ? $"method {name} needs to be static"
            : method.ReturnType == typeof(void) ? $"method {name} needs to return something"
            : method.GetParameters().Length > 0 ? $"method {name} must have no parameters"
            : null;
        if (fault == null) return () => method!.Invoke(null, BindingFlags.DoNotWrapExceptions, null, null, null);
        DebugAutoList.LogError($"Parsing method {path}: {fault}");
        return null;
    }
}
