using System.Collections;
using System.Reflection;
using Engine;

/// <remarks>Names and descriptions for lists in which developers look something up.</remarks>
public static partial class ReflectionUtils
{
    /// <summary>None if a value occurs twice, which is an error.</summary>
    public static List<string> GetStaticStringFieldValues(Type type)
    {
        List<string> values =
        [
            .. type.GetFields(BindingFlags.Static | BindingFlags.Public).Where(static field => field.FieldType == typeof(string))
                .Select(static field => (string)field.GetValue(null)!),
        ];
        string repeated =
            string.Concat(values.CountBy(static v => v).Where(static pair => pair.Value > 1).Select(static pair => " " + pair.Key));
        if (repeated.Length == 0) return values;
        Log.Error($"Duplicate Keys {repeated}");
        return [];
    }

    /// <param name="covariance">Fields that hold a <paramref name="fieldType"/>; otherwise those that can take one.</param>
    public static List<string> GetFields(Type type, Type fieldType, bool includeNonPublic, bool covariance) =>
        FieldNames(type, BindingFlags.Static, fieldType, includeNonPublic, covariance);

    /// <inheritdoc cref="GetFields"/>
    public static List<string> GetInstanceFields(Type type, Type fieldType, bool includeNonPublic, bool covariance) =>
        FieldNames(type, BindingFlags.Default, fieldType, includeNonPublic, covariance);

    /// <param name="inherit">The names of fields of the type <typeparamref name="TField"/>, or of one that derives from it.</param>
    public static List<string> GetInstanceFields<TField, TDeclaring>(bool includeNonPublic, bool inherit) => Names(
        typeof(TDeclaring).GetFields(Bindings(BindingFlags.Default, includeNonPublic)),
        field => inherit ? IsDerivedFrom(field.FieldType, typeof(TField)) : field.FieldType == typeof(TField));

    /// <param name="covariance">Properties that give a <paramref name="propertyType"/>; otherwise those that can take one.</param>
    /// <param name="canWrite">Only those that can be written.</param>
    public static List<string> GetProperties(Type type, Type propertyType, bool includeNonPublic, bool covariance, bool canWrite) =>
        PropertyNames(type, BindingFlags.Static, propertyType, includeNonPublic, covariance, canWrite);

    /// <inheritdoc cref="GetProperties"/>
    public static List<string> GetInstanceProperties(Type type, Type propertyType, bool includeNonPublic, bool covariance, bool canWrite) =>
        PropertyNames(type, BindingFlags.Default, propertyType, includeNonPublic, covariance, canWrite);

    /// <summary>Fields, then properties.</summary>
    public static List<string> GetInstanceMembers(Type type, Type memberType, bool includeNonPublic, bool covariance, bool canWrite) =>
    [
        .. GetInstanceFields(type, memberType, includeNonPublic, covariance),
        .. GetInstanceProperties(type, memberType, includeNonPublic, covariance, canWrite),
    ];

    /// <summary>The methods without parameters that answer a <paramref name="returnType"/>.</summary>
    public static List<string> GetInstanceMethods(Type type, Type returnType, bool includeNonPublic) =>
        MethodNames(type, includeNonPublic, method =>
            method.GetParameters().Length == 0 && method.ReturnType != typeof(void) && IsDerivedFrom(method.ReturnType, returnType));

    /// <summary>The names of all methods without parameters.</summary>
    public static List<string> GetInstanceMethods(Type type, bool includeNonPublic) =>
        MethodNames(type, includeNonPublic, static method => method.GetParameters().Length == 0);

    /// <inheritdoc cref="GetInstanceMethods(Type, bool)"/>
    public static List<string> GetNoParameterInstanceMethods(Type type, bool includeNonPublic) =>
        GetInstanceMethods(type, includeNonPublic);

    public static List<string> GetInstanceMethodsWithParameter(Type type, Type parameterType, bool includeNonPublic) =>
        MethodNames(type, includeNonPublic, method =>
            method.GetParameters() is [var only] && IsDerivedFrom(only.ParameterType, parameterType));

    public static List<string> Methods(Type type) =>
        [.. type.GetMethods(AllBindings).Where(static method => !method.IsSpecialName).Select(GetMethodSignature)];

    public static string GetMethodSignature(MethodInfo mi) =>
        $"{mi.ReturnType.Name} {mi.Name}({string.Join(',', mi.GetParameters().Select(static p => $"{p.ParameterType.Name} {p.Name}"))})";

    public static List<string> Properties(Type type) =>
        [.. type.GetProperties(AllBindings).Select(static p => $"{p.Name} ({p.PropertyType}, setter={p.CanWrite})")];

    public static List<string> Fields(Type type) =>
        [.. type.GetFields(AllBindings).Select(static f => $"{f.Name} ({f.FieldType}, static={f.IsStatic}, public={f.IsPublic})")];

    /// <summary>An item of the sequence that the member holds.</summary>
    public static object? GetFieldOrPropertyValue(object? source, string name, int index) =>
        ((IEnumerable)GetFieldOrPropertyValue(source, name)!).Cast<object?>().ElementAt(index);

    private static List<string> FieldNames(Type type, BindingFlags extra, Type fieldType, bool includeNonPublic, bool covariance) =>
        Names(type.GetFields(Bindings(extra, includeNonPublic)), field =>
            !field.IsSpecialName && Fits(field.FieldType, fieldType, covariance));

    private static List<string> PropertyNames(
        Type type, BindingFlags extra, Type propertyType, bool includeNonPublic, bool covariance, bool canWrite) =>
        Names(type.GetProperties(Bindings(extra, includeNonPublic)), property =>
            (property.CanWrite || !canWrite) && Fits(property.PropertyType, propertyType, covariance));

    private static List<string> MethodNames(Type type, bool includeNonPublic, Func<MethodInfo, bool> fits) =>
        Names(type.GetMethods(Bindings(BindingFlags.Default, includeNonPublic)), method => !method.IsSpecialName && fits(method));

    private static List<string> Names<T>(T[] members, Func<T, bool> fits) where T : MemberInfo =>
        [.. members.Where(fits).Select(static member => member.Name)];

    private static BindingFlags Bindings(BindingFlags extra, bool includeNonPublic) =>
        BindingFlags.Instance | BindingFlags.Public | extra | (includeNonPublic ? BindingFlags.NonPublic : BindingFlags.Default);

    private static bool Fits(Type type, Type wanted, bool covariance) =>
        covariance ? IsDerivedFrom(type, wanted) : IsDerivedFrom(wanted, type);
}
