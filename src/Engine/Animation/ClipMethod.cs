/*
 * Turns the method name in a clip's event into a typed delegate call on a component. The event's
 * Raise asks Find for each component; Find searches a class by reflection once for a name, and
 * Bind wraps the first method that fits. Invoke then calls the delegate, with an argument read
 * from the event's Value or Thing if the method takes one.
 */
using System.Reflection;

namespace Engine;

/// <summary>A method that clips call, bound once for each class so that calling it makes no garbage.</summary>
internal abstract class ClipMethod
{
    /// <summary>
    /// Null is kept too, so a class without a fitting method is searched only once for that name.
    /// </summary>
    private static readonly Dictionary<(Type, string), ClipMethod?> Known = [];

    public abstract void Invoke(SceneComponent component, Clip.Event with);

    public static ClipMethod? Find(Type type, string name)
    {
        if (!Known.TryGetValue((type, name), out ClipMethod? known))
            Known[(type, name)] = known = Members.Methods(type, name).Select(Bind).FirstOrDefault(m => m != null);
        return known;
    }

    private static ClipMethod? Bind(MethodInfo method)
    {
        ParameterInfo[] parameters = method.GetParameters();
        // An overload refused here gives way to the next one of the same name.
        if (method.IsStatic || method.IsGenericMethod || method.ReturnType != typeof(void) || parameters.Length > 1) return null;
        // Closed over the declaring class, not the component's own, so an inherited method binds
        // to the type that holds it.
        if (parameters.Length == 0) return Make(typeof(WithNothing<>), method.DeclaringType!);
        Type value = parameters[0].ParameterType;
        if (value != typeof(int) && value != typeof(float) && value != typeof(string) && !value.IsAssignableTo(typeof(EngineObject)))
            return null;
        return Make(typeof(With<,>), method.DeclaringType!, value);

        ClipMethod Make(Type kind, params Type[] types) => (ClipMethod)Activator.CreateInstance(kind.MakeGenericType(types), method)!;
    }

    private sealed class WithNothing<T>(MethodInfo method) : ClipMethod where T : class
    {
        private readonly Action<T> _call = method.CreateDelegate<Action<T>>();

        public override void Invoke(SceneComponent component, Clip.Event with) => _call((T)(object)component);
    }

    private sealed class With<T, TValue>(MethodInfo method) : ClipMethod where T : class
    {
        private readonly Action<T, TValue?> _call = method.CreateDelegate<Action<T, TValue?>>();

        public override void Invoke(SceneComponent component, Clip.Event with) => _call((T)(object)component, Read(with));

        // Each kind of value has its own compiled copy of this method, in which the boxes vanish.
        private static TValue? Read(Clip.Event from)
        {
            if (typeof(TValue) == typeof(string)) return (TValue)(object)from.Value;
            // Empty text counts as 0 and "7" gives 7; text that is no whole number makes Parse
            // throw.
            if (typeof(TValue) == typeof(int)) return (TValue)(object)(from.Value.Length == 0 ? 0 : int.Parse(from.Value));
            if (typeof(TValue) == typeof(float)) return (TValue)(object)(from.Value.Length == 0 ? 0 : float.Parse(from.Value));
            // A missing Thing, or one of another class, is handed over as null.
            return from.Thing is TValue thing ? thing : default;
        }
    }
}
