using System.Reflection;

namespace Engine;

public enum CallArgument
{
    None,
    /// <summary>The value written beside the call.</summary>
    Fixed,
    /// <summary>What the event hands over.</summary>
    Passed,
}

/// <summary>A listener written in a content file: a method or a property of a component, an object or an asset.</summary>
public sealed class WiredCall
{
    [Authored] private EngineObject? _target;
    [Authored] private string _member = "";
    [Authored] private CallArgument _argument;
    // The argument can be of any type that a method takes, so no authored field can hold it. Copies share it.
    [Authored] private object? _value;

    private MethodInfo? _method;

    private WiredCall() { }

    public WiredCall(EngineObject target, string member, CallArgument argument = CallArgument.None, object? value = null) =>
        (_target, _member, _argument, _value) = (target, member, argument, value);

    public EngineObject? Target => _target;
    public string Member => _member;

    /// <summary>The method that a call of this shape reaches: for a property, its setter.</summary>
    public static MethodInfo? FindMethod(Type target, string member, CallArgument argument, Type? given)
    {
        if (argument != CallArgument.None && Members.Property(target, member)?.SetMethod is { } setter) return setter;
        MethodInfo? found = null;
        foreach (MethodInfo method in Members.Methods(target, member))
        {
            ParameterInfo[] parameters = method.GetParameters();
            int taken = argument == CallArgument.None ? 0 : 1;
            bool isTaken = taken == 0 || parameters.Length > 0 && (given == null || parameters[0].ParameterType.IsAssignableFrom(given));
            if (isTaken && parameters.Length == taken) return method;
            if (argument == CallArgument.Passed || isTaken && parameters.Skip(taken).All(p => p.IsOptional)) found ??= method;
        }
        return found;
    }

    internal void Invoke(object?[] passed)
    {
        if (!_target.Exists()) return;
        try
        {
            Type? given = _argument switch
            {
                CallArgument.Fixed => _value?.GetType(),
                CallArgument.Passed when passed.Length > 0 => passed[0]?.GetType(),
                _ => null,
            };
            _method ??= FindMethod(_target.GetType(), _member, _argument, given)
                ?? throw new MissingMethodException(_target.GetType().Name, _member);
            ParameterInfo[] parameters = _method.GetParameters();
            object?[] arguments = new object?[parameters.Length];
            for (int i = 0; i < arguments.Length; i++) arguments[i] = Fit(Given(parameters[i], i, passed), parameters[i].ParameterType);
            _method.Invoke(_target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, _target);
        }
    }

    private object? Given(ParameterInfo parameter, int index, object?[] passed) => _argument switch
    {
        CallArgument.Fixed when index == 0 => _value,
        CallArgument.Passed when index < passed.Length => passed[index],
        _ => parameter.HasDefaultValue ? parameter.DefaultValue : null,
    };

    /// <summary>A slider's float may land in a whole number or a text.</summary>
    private static object? Fit(object? value, Type type)
    {
        if (value == null || type.IsInstanceOfType(value)) return value;
        if (type == typeof(string)) return Convert.ToString(value);
        return type.IsPrimitive && value is IConvertible ? Convert.ChangeType(value, type) : value;
    }
}
