/*
 * Builds one Markdown page about the classes of the given assemblies that content files can use.
 * The field initialisers collect the types, their comments and the element types of authored
 * lists; Write() then picks the listed types, writes them by group and adds a list of names for
 * each kind that their fields can name. Write(Type) puts one entry together, with WriteView for
 * views and LineOf for each field. It all gathers in the shared _text, so a second call of Write()
 * would add the page again behind the first.
 */
using System.Collections;
using System.Reflection;
using System.Text;
using Engine;
using KZRA.Core.MVC;
using Varrow;

namespace Reference;

/// <summary>Lists what the classes of some assemblies take in content files, with their own comments and defaults.</summary>
public sealed class ReferencePage(string title, params Assembly[] assemblies)
{
    public const string EngineTitle = "The engine's classes in content files";

    private readonly Type[] _types = [.. assemblies.SelectMany(static assembly => assembly.GetTypes())];
    private readonly Summaries _summaries = new(assemblies);
    private readonly StringBuilder _text = new();

    // Plain classes that lists are made of.
    private readonly HashSet<Type?> _entries = [.. assemblies.SelectMany(static assembly => assembly.GetTypes())
        .Where(static type => !typeof(DesignerEventBase).IsAssignableFrom(type))
        .SelectMany(type => AuthoredType.Of(type).Fields).Select(field => AuthoredType.ElementOf(field.FieldType))];

    public string Write()
    {
        // The full name decides between equal names, and ordinal order doesn't depend on the
        // culture of the machine.
        Type[] types = [.. _types.Where(IsListed).OrderBy(t => $"{t.Name} {t.FullName}", StringComparer.Ordinal)];
        _text.Append($"# {title}\n\nWritten by `dotnet run --project tools/Reference`. How to use them: [authoring.md](authoring.md).\n");
        Write("Components", types.Where(t => t.IsSubclassOf(typeof(SceneComponent))));
        Write("Assets", types.Where(t => t.IsSubclassOf(typeof(AuthoredAsset))));
        Write("Values within them", types.Where(t => !t.IsSubclassOf(typeof(EngineObject))));
        // Kinds come from the fields of listed types alone, and Distinct gives each kind one list
        // however many fields ask for it.
        foreach (Type kind in types.SelectMany(static t => AuthoredType.Of(t).Fields).Select(static field => KindNamedBy(field.FieldType)).OfType<Type>().Distinct()
            .OrderBy(static kind => kind.Name, StringComparer.Ordinal))
            WriteNames(kind);
        return _text.ToString();
    }

    /// <summary>Plain values are listed if they stand between tags; others are explained where they are used.</summary>
    private bool IsListed(Type type)
    {
        // Reflection shows a static class as both abstract and sealed.
        if (type.IsAbstract && type.IsSealed || type.ContainsGenericParameters || !type.IsVisible) return false;
        if (typeof(Transform).IsAssignableFrom(type)) return false;
        if (type.IsSubclassOf(typeof(SceneComponent)) || type.IsSubclassOf(typeof(AuthoredAsset))) return true;
        // A nested class counts by its outer class, any other only if some list field holds it.
        bool isPart = type.IsNested ? type.DeclaringType!.IsSubclassOf(typeof(EngineObject)) : _entries.Contains(type);
        return isPart && type.IsClass && AuthoredType.CanAuthor(type) && AuthoredType.HasFields(type);
    }

    private void Write(string group, IEnumerable<Type> types)
    {
        if (!types.Any()) return;
        _text.Append($"\n## {group}\n");
        foreach (Type type in types) Write(type);
    }

    /// <summary>What a field can name that asks for a kind of <paramref name="kind"/>.</summary>
    private void WriteNames(Type kind)
    {
        _text.Append($"\n## Names of a kind of {kind.Name}\n\n");
        // Taken from _types, not from the listed ones, so classes without an entry are named, too;
        // the kind itself counts if it is among them.
        foreach (Type type in _types.Where(type => kind.IsAssignableFrom(type) && !type.ContainsGenericParameters)
            .OrderBy(static type => type.Name, StringComparer.Ordinal))
            _text.Append(_summaries.Of(type) is { Length: > 0 } summary ? $"- `{type.Name}`. {summary}\n" : $"- `{type.Name}`\n");
    }

    /// <summary>Null for a field that names no class.</summary>
    private static Type? KindNamedBy(Type field) =>
        (AuthoredType.ElementOf(field) ?? field) is { IsGenericType: true } type && type.GetGenericTypeDefinition() == typeof(NamedType<>) ? type.GetGenericArguments()[0] : null;

    private void Write(Type type)
    {
        // Generic classes have no entry of their own, so their fields are listed with each use.
        FieldInfo[] own = [.. AuthoredType.Of(type).Fields.Where(f => f.DeclaringType == type || f.DeclaringType!.IsGenericType)];
        // Passes over generic parents, whose fields stand in this entry: if the parent is generic
        // and the grandparent isn't, it finds the grandparent.
        Type? parent = type.BaseType;
        while (parent is { IsGenericType: true }) parent = parent.BaseType;
        if (type.IsAbstract && own.Length == 0) return;
        string owner = type.IsNested ? $" in {type.DeclaringType!.Name}" : "";
        _text.Append($"\n### {type.Name}{owner}\n\n");
        if (_summaries.Of(type) is { Length: > 0 } summary) _text.Append(summary).Append('\n');
        if (parent != null && AuthoredType.HasFields(parent)) _text.Append($"It has all fields of {parent.Name}.\n");
        WriteView(type);
        if (own.Length == 0) return;
        // Defaults are read from a real instance, so a class that gets this far and isn't abstract
        // needs a constructor without parameters, which may be private.
        object? sample = type.IsAbstract ? null : Activator.CreateInstance(type, nonPublic: true);
        _text.Append('\n');
        foreach (FieldInfo field in own) _text.Append(LineOf(type, field, sample)).Append('\n');
    }

    /// <summary>What it is set up with, and what bindings can read of it. What a parent with an entry of its own has stands there.</summary>
    private void WriteView(Type type)
    {
        if (DataOf(type) is not { } data) return;
        if (DataOf(type.BaseType!) == null || type.BaseType!.IsGenericType) _text.Append($"Its data: {KindOf(data)}.\n");
        List<string> read = [];
        // Climbs through generic parents only, up to the root view, and stops at the first plain
        // parent. DeclaredOnly takes each level by itself, and Distinct below drops the repeated
        // names of overridden properties.
        for (Type at = type; at == type || at.IsGenericType && !IsRoot(at); at = at.BaseType!)
            read.AddRange(at.GetProperties(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
                .Where(static property => property.CanRead && property.GetIndexParameters().Length == 0).Select(static property => $"`{property.Name}`"));
        if (read.Count > 0) _text.Append($"Bindings can read {string.Join(", ", read.Distinct().Order(StringComparer.Ordinal))}.\n");
    }

    /// <summary>Null for what is no view.</summary>
    private static Type? DataOf(Type? type)
    {
        // The first type argument of the root is the data; in a generic class that is still open
        // it is only a parameter, which gives null.
        for (; type != null; type = type.BaseType)
            if (IsRoot(type)) return type.GetGenericArguments()[0] is { IsGenericParameter: false } data ? data : null;
        return null;
    }

    private static bool IsRoot(Type type) =>
        type.IsGenericType && type.GetGenericTypeDefinition() is var root && (root == typeof(View<>) || root == typeof(LifeCycleView<>) || root == typeof(MVCViewPopup<>));

    private string LineOf(Type type, FieldInfo field, object? sample)
    {
        string name = AuthoredType.NameOf(field);
        // A field that isn't public may have its comment at a public property instead: for speed,
        // Speed is looked up.
        PropertyInfo? property = field.IsPublic ? null : type.GetProperty(char.ToUpperInvariant(name[0]) + name[1..]);
        string line = $"- `{char.ToLowerInvariant(name[0])}{name[1..]}`: {KindOf(field.FieldType)}";
        if (sample != null && DefaultOf(field.GetValue(sample)) is { Length: > 0 } value) line += $", {value}";
        return _summaries.Of(field, property) is { Length: > 0 } summary ? $"{line}. {summary}" : line;
    }

    private static string KindOf(Type type)
    {
        if (Nullable.GetUnderlyingType(type) is { } given) return KindOf(given);
        // Asked before the generic case below, or a generic list would be worded there by its
        // class name. The recursion words lists of lists and of nullable values, too.
        if (AuthoredType.ElementOf(type) is { } element) return $"list of {KindOf(element)}";
        if (type.IsEnum) return string.Join(" or ", Enum.GetNames(type));
        if (type == typeof(DesignerEvent)) return "event";
        if (type.IsGenericType)
        {
            if (KindNamedBy(type) is { } named) return $"name of a kind of {named.Name}";
            // Reflection ends the names of generic types with a backtick and the number of
            // parameters, which is cut off here.
            string kind = typeof(DesignerEventBase).IsAssignableFrom(type) ? "event with" : $"{type.Name[..type.Name.IndexOf('`')]} of";
            return $"{kind} {KindOf(type.GetGenericArguments()[0])}";
        }
        // Goes by the bare name, whatever the namespace; a type that isn't in the list is called
        // by its own name.
        return type.Name switch
        {
            nameof(String) => "text",
            nameof(Boolean) => "true or false",
            nameof(Single) or nameof(Double) => "number",
            nameof(Int32) or nameof(Int64) or nameof(Int16) or nameof(Byte) => "whole number",
            nameof(Vector2) => "x y",
            nameof(Vector3) => "x y z",
            nameof(Vector4) => "4 numbers",
            nameof(Color) => "colour",
            nameof(TwoTone) => "one colour or two",
            string name => name,
        };
    }

    /// <summary>
    /// An empty answer leaves the default off the line: null, false, collections and empty text
    /// show nothing, whereas the number 0 is written as 0. Enums are IFormattable, too, and give
    /// their names.
    /// </summary>
    private static string DefaultOf(object? value) => value switch
    {
        null or "" or false or '\0' or ICollection => "",
        true => "true",
        Color color => color.ToString(),
        IFormattable number => number.ToString(null, System.Globalization.CultureInfo.InvariantCulture),
        Vector2 v => $"{v.X:0.###} {v.Y:0.###}",
        Vector3 v => $"{v.X:0.###} {v.Y:0.###} {v.Z:0.###}",
        Vector4 v => $"{v.X:0.###} {v.Y:0.###} {v.Z:0.###} {v.W:0.###}",
        _ => "",
    };
}
