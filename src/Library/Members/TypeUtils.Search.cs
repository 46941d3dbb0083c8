namespace KZRA.Core;

/// <remarks>For lists in which developers pick a type.</remarks>
public static partial class TypeUtils
{
    /// <summary>
    /// The types that a query such as <c>t:view order</c> asks for: those that can stand for a type of that short name and
    /// have all other words in their own full name.
    /// </summary>
    /// <param name="reuseList">Cleared, filled and returned.</param>
    /// <param name="fromTypes">All public ones if left out.</param>
    /// <param name="nameFunc">Another name to look for the words in.</param>
    public static List<Type> CommonTypeFilter(
        string? s, List<Type>? reuseList = null, IEnumerable<Type>? fromTypes = null, Func<Type, string>? nameFunc = null)
    {
        const string TypeMark = "t:";
        string[] pieces = (s ?? "").ToLowerInvariant().Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        List<string> words = [.. pieces.Where(piece => !piece.StartsWith(TypeMark, StringComparison.Ordinal))];
        List<Type> bases = [.. GetAllTypes().Where(type => pieces.Contains(TypeMark + type.Name.ToLowerInvariant()))];

        reuseList ??= [];
        reuseList.Clear();
        foreach (Type type in fromTypes ?? GetAllTypes())
        {
            string name = nameFunc?.Invoke(type) ?? type.FullName?.ToLowerInvariant() ?? "";
            bool isOfBase = bases.Count == 0 || bases.Exists(wanted => wanted.IsAssignableFrom(type));
            if (isOfBase && words.TrueForAll(name.Contains)) reuseList.Add(type);
        }
        return reuseList;
    }

    /// <summary>Reads a list such as <c>View;!PopupView</c>: types to take, and with a mark those to leave out.</summary>
    public static void CommonTypeFilter2_EditorSearch(
        string? s, out bool includeAllTypes, ref List<Type>? includeTypes, ref List<Type>? excludeTypes)
    {
        includeTypes ??= [];
        excludeTypes ??= [];
        includeAllTypes = string.IsNullOrWhiteSpace(s);
        if (includeAllTypes) return;
        foreach (string piece in s!.Split([',', ';'], StringSplitOptions.RemoveEmptyEntries))
            if (GetTypeEasySearch(piece.TrimStart('!')) is { } type) (piece[0] == '!' ? excludeTypes : includeTypes).Add(type);
    }

    /// <summary>Whether the type, a base class or an interface of it has that name, in any case. No name fits all but object.</summary>
    public static bool IsTypeSearchableWithString(Type t, string s)
    {
        for (Type? at = t; at != null && at != typeof(object); at = at.BaseType)
            if (string.IsNullOrWhiteSpace(s) || IsNamed(at, s)) return true;
        return !t.IsInterface && t.GetInterfaces().Any(type => IsNamed(type, s));
    }

    private static bool IsNamed(Type type, string name) =>
        name.Equals(type.Name, StringComparison.OrdinalIgnoreCase) || name.Equals(type.FullName, StringComparison.OrdinalIgnoreCase);
}
