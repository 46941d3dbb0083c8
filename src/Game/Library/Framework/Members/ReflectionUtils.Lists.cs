/*
 * Lists the names of a class's members that suit a wanted type, and describes members as text. For
 * the name lists, Seen chooses the binding flags, Fits compares the types of fields and
 * properties, and NamesOf keeps the names of what passes; methods go through MethodNames, which
 * hands their parameters to the test. GetStaticStringFieldValues reads values instead of names.
 * Fields, Properties and Methods describe static and instance members, public or not, without a
 * type test.
 */
using System.Reflection;
using Engine;

/// <remarks>For lists in which developers pick a member.</remarks>
public static partial class ReflectionUtils
{
    /// <param name="covariance">Fields whose type derives from the given one; otherwise those that could take a value of it.</param>
    public static List<string> GetFields(Type type, Type fieldType, bool includeNonPublic, bool covariance) =>
        NamesOf(type.GetFields(Seen(includeNonPublic) | BindingFlags.Static), f => !f.IsSpecialName && Fits(f.FieldType, fieldType, covariance));

    /// <inheritdoc cref="GetFields"/>
    public static List<string> GetInstanceFields(Type type, Type fieldType, bool includeNonPublic, bool covariance) =>
        NamesOf(type.GetFields(Seen(includeNonPublic)), f => !f.IsSpecialName && Fits(f.FieldType, fieldType, covariance));

    /// <param name="inherit">Also fields whose type derives from <typeparamref name="TField"/>.</param>
    public static List<string> GetInstanceFields<TField, TDeclaring>(bool includeNonPublic, bool inherit) =>
        NamesOf(typeof(TDeclaring).GetFields(Seen(includeNonPublic)),
            f => f.FieldType == typeof(TField) || inherit && f.FieldType.IsAssignableTo(typeof(TField)));

    /// <inheritdoc cref="GetFields"/>
    /// <param name="canWrite">Only those that can be written.</param>
    public static List<string> GetProperties(Type type, Type propertyType, bool includeNonPublic, bool covariance, bool canWrite) =>
        NamesOf(type.GetProperties(Seen(includeNonPublic) | BindingFlags.Static), p => Fits(p, propertyType, covariance, canWrite));

    /// <inheritdoc cref="GetProperties"/>
    public static List<string> GetInstanceProperties(Type type, Type propertyType, bool includeNonPublic, bool covariance, bool canWrite) =>
        NamesOf(type.GetProperties(Seen(includeNonPublic)), p => Fits(p, propertyType, covariance, canWrite));

    /// <summary>Fields, then properties.</summary>
    public static List<string> GetInstanceMembers(Type type, Type memberType, bool includeNonPublic, bool covariance, bool canWrite) =>
    [
        .. GetInstanceFields(type, memberType, includeNonPublic, covariance),
        .. GetInstanceProperties(type, memberType, includeNonPublic, covariance, canWrite),
    ];

    /// <summary>Methods that need no argument and answer something of the type.</summary>
    public static List<string> GetInstanceMethods(Type type, Type returnType, bool includeNonPublic) =>
        MethodNames(type, includeNonPublic, (method, parameters) =>
            parameters.Length == 0 && method.ReturnType != typeof(void) && method.ReturnType.IsAssignableTo(returnType));

    /// <summary>
    /// The return type doesn't matter, so void methods are listed too, unlike in the overload that
    /// takes a return type.
    /// </summary>
    public static List<string> GetInstanceMethods(Type type, bool includeNonPublic) => GetNoParameterInstanceMethods(type, includeNonPublic);

    public static List<string> GetNoParameterInstanceMethods(Type type, bool includeNonPublic) =>
        MethodNames(type, includeNonPublic, (_, parameters) => parameters.Length == 0);

    /// <summary>
    /// Takes methods with exactly one parameter, of the given type or one derived from it. For
    /// Stream, Load(FileStream) is listed but Load(object) is not.
    /// </summary>
    public static List<string> GetInstanceMethodsWithParameter(Type type, Type parameterType, bool includeNonPublic) =>
        MethodNames(type, includeNonPublic, (_, parameters) => parameters is [var only] && only.ParameterType.IsAssignableTo(parameterType));

    /// <summary>The values of the public static texts of a class; none if two are the same.</summary>
    public static List<string> GetStaticStringFieldValues(Type type)
    {
        // Static fields need no target, hence the null. Constants count as static fields; OfType
        // drops nulls and whatever is no string. Fields inherited from a base class are not
        // returned without FlattenHierarchy.
        List<string> values = [.. type.GetFields(BindingFlags.Public | BindingFlags.Static).Select(f => f.GetValue(null)).OfType<string>()];
        // Names each repeated value once: "a", "b", "a" gives just "a".
        List<string> repeated = [.. values.GroupBy(v => v).Where(g => g.Count() > 1).Select(g => g.Key)];
        if (repeated.Count == 0) return values;
        Log.Error($"Duplicate Keys {string.Concat(repeated.Select(key => " " + key))}");
        // A single repeated value empties the whole result. Callers get no exception, only the log
        // entry.
        return [];
    }

    /// <summary>
    /// Names are not filtered here, so the backing fields of the class's own auto-properties appear
    /// as well.
    /// </summary>
    public static List<string> Fields(Type type) =>
        [.. type.GetFields(WithStatic).Select(f => $"{f.Name} ({f.FieldType}, static={f.IsStatic}, public={f.IsPublic})")];

    public static List<string> Properties(Type type) =>
        [.. type.GetProperties(WithStatic).Select(p => $"{p.Name} ({p.PropertyType}, setter={p.CanWrite})")];

    /// <summary>
    /// Leaving out special names removes property and event accessors and operators. Inherited
    /// methods such as ToString stay in.
    /// </summary>
    public static List<string> Methods(Type type) => [.. type.GetMethods(WithStatic).Where(m => !m.IsSpecialName).Select(GetMethodSignature)];

    /// <summary>
    /// Types appear by their short names, as in "Int32 Add(Int32 a,Int32 b)"; a generic list shows
    /// as List`1, without its argument.
    /// </summary>
    public static string GetMethodSignature(MethodInfo mi) =>
        $"{mi.ReturnType.Name} {mi.Name}({string.Join(',', mi.GetParameters().Select(p => $"{p.ParameterType.Name} {p.Name}"))})";

    /// <summary>
    /// Static members are not included; GetFields and GetProperties add that flag themselves.
    /// </summary>
    private static BindingFlags Seen(bool includeNonPublic) => includeNonPublic ? CommonBindings : BindingFlags.Instance | BindingFlags.Public;

    /// <summary>
    /// With Stream wanted, covariance accepts a FileStream member, whose value can be read as a
    /// Stream. Without it an object member fits, as it can take a Stream. The exact type fits both
    /// ways.
    /// </summary>
    private static bool Fits(Type type, Type wanted, bool covariance) => covariance ? type.IsAssignableTo(wanted) : wanted.IsAssignableTo(type);

    /// <summary>
    /// False for canWrite means no demand, so writable properties still pass. A private setter is
    /// enough for CanWrite.
    /// </summary>
    private static bool Fits(PropertyInfo p, Type wanted, bool covariance, bool canWrite) =>
        (p.CanWrite || !canWrite) && Fits(p.PropertyType, wanted, covariance);

    /// <summary>
    /// Keeps the order of reflection and doesn't remove repeats, so overloaded methods give the
    /// same name several times.
    /// </summary>
    private static List<string> NamesOf<T>(T[] members, Predicate<T> isWanted) where T : MemberInfo =>
        [.. members.Where(m => isWanted(m)).Select(m => m.Name)];

    private static List<string> MethodNames(Type type, bool includeNonPublic, Func<MethodInfo, ParameterInfo[], bool> isWanted) =>
        NamesOf(type.GetMethods(Seen(includeNonPublic)), m => !m.IsSpecialName && isWanted(m, m.GetParameters()));
}
