/*
 * Reads the XML documentation files beside the program into one dictionary and answers the summary
 * of a type, field or property as one line of text. Keys are the ids that those files use, such as
 * T: and a full name for a type; the public methods build them with NameOf, and the private Of
 * looks them up. A member without a comment gives an empty text.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Reference;

/// <summary>The comments of their classes, fields and properties, as Markdown.</summary>
public sealed partial class Summaries
{
    private readonly Dictionary<string, XElement> _byName = [];

    /// <param name="assemblies">Those that they refer to come, too: classes inherit fields and comments from there.</param>
    public Summaries(Assembly[] assemblies)
    {
        // Assemblies without an XML file are passed over.
        IEnumerable<string> files = assemblies
            .SelectMany(static one => one.GetReferencedAssemblies().Select(static other => other.Name).Append(one.GetName().Name))
            .Distinct().Select(static name => Path.Combine(AppContext.BaseDirectory, name + ".xml")).Where(File.Exists);
        foreach (XElement member in files.SelectMany(static file => XDocument.Load(file).Descendants("member")))
            _byName[member.Attribute("name")!.Value] = member;
    }

    public string Of(Type type) => Of("T:" + NameOf(type));

    /// <summary>The comment at the property if there is one, else that at the field.</summary>
    public string Of(FieldInfo field, PropertyInfo? property)
    {
        string owner = NameOf(field.DeclaringType!);
        string text = property == null ? "" : Of($"P:{owner}.{property.Name}");
        return text.Length > 0 ? text : Of($"F:{owner}.{field.Name}");
    }

    private string Of(string name)
    {
        if (!_byName.TryGetValue(name, out XElement? member)) return "";
        // Follows the reference to the other member, whose comment may refer on in turn.
        if (member.Element("inheritdoc")?.Attribute("cref")?.Value is { } other) return Of(other);
        return member.Element("summary") is { } summary ? Blanks().Replace(string.Concat(summary.Nodes().Select(TextOf)), " ").Trim() : "";
    }

    /// <summary>
    /// References keep only the last part of their id: P:Game.Door.Speed becomes Speed.
    /// </summary>
    private static string TextOf(XNode node) => node switch
    {
        XText text => text.Value,
        XElement { Name.LocalName: "c" } code => $"`{code.Value}`",
        XElement element when element.Attribute("cref")?.Value is { } cref => cref[(cref.LastIndexOf('.') + 1)..],
        _ => "",
    };

    /// <summary>
    /// Reflection writes nested types as Outer+Inner, the ids as Outer.Inner.
    /// </summary>
    private static string NameOf(Type type) => type.FullName!.Replace('+', '.');

    [GeneratedRegex(@"\s+")]
    private static partial Regex Blanks();
}
