using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

public static class CloningExtensions
{
    /// <summary>
    /// Copies an object with all below it, a component with its object, or an asset: the current values of authored
    /// fields and nothing else. References within the template point into the copy; those that lead out stay.
    /// </summary>
    public static T Clone<T>(this T template, SceneObject? parent = null) where T : EngineObject => (T)new Cloner().Copy(template, parent);

    /// <summary>Copies an object, but leaves it outside of all scenes: it comes to life when it moves to one, which takes as long again.</summary>
    public static SceneObject CloneAsleep(this SceneObject template) => new Cloner().CopyDetached(template);
}

/// <summary>One act of copying. It knows which original became which copy.</summary>
internal sealed class Cloner
{
    /// <summary>Looked for once: a place has thousands of values.</summary>
    private static readonly Dictionary<Type, Way> Ways = [];

    private readonly Dictionary<object, object> _copies = new(ReferenceEqualityComparer.Instance);

    public EngineObject Copy(EngineObject template, SceneObject? parent)
    {
        switch (template)
        {
            case SceneObject source:
                return Place(source, parent);
            case SceneComponent source:
                Place(source.Object, parent);
                return (EngineObject)_copies[source];
            default:
                EngineObject copy = (EngineObject)Blank(template.GetType());
                copy.Name = template.Name;
                Link(template, copy);
                CopyFields(template, copy);
                return copy;
        }
    }

    private static object Blank(Type type) => Activator.CreateInstance(type, nonPublic: true)!;

    private SceneObject Place(SceneObject source, SceneObject? parent)
    {
        SceneObject copy = CopyDetached(source);
        if (parent != null) copy.Transform.SetParent(parent.Transform, keepWorldPlace: false);
        else Scenes.Active.AddRoot(copy);
        return copy;
    }

    /// <summary>A copy that stands in no scene yet.</summary>
    public SceneObject CopyDetached(SceneObject source)
    {
        SceneObject copy = CopyTree(source);
        // References can lead forward, so all copies exist before any field is filled.
        FillTree(source, copy);
        return copy;
    }

    /// <summary>Says which copy stands for an original when a field refers to it.</summary>
    public void Link(object source, object copy) => _copies[source] = copy;

    private SceneObject CopyTree(SceneObject source)
    {
        SceneObject copy = SceneObject.NewTemplate(source.Name, asRect: source.UiRect != null);
        copy.Active = source.Active;
        copy.Transform.CopyPlaceFrom(source.Transform);
        Link(source, copy);
        Link(source.Transform, copy.Transform);
        foreach (SceneComponent component in source.Components)
            if (component is not Transform) Link(component, copy.AddQuietly(component.GetType()));
        foreach (Transform child in source.Transform.Children) copy.Transform.Adopt(CopyTree(child.Object).Transform);
        return copy;
    }

    private void FillTree(SceneObject source, SceneObject copy)
    {
        foreach (SceneComponent component in source.Components)
        {
            if (component is Transform) continue;
            SceneComponent twin = (SceneComponent)_copies[component];
            twin.Enabled = component.Enabled;
            CopyFields(component, twin);
        }
        for (int i = 0; i < source.Transform.Children.Count; i++)
            FillTree(source.Transform.Children[i].Object, copy.Transform.Children[i].Object);
    }

    public void CopyFields(object source, object copy)
    {
        IReadOnlyList<FieldInfo> fields = AuthoredType.Of(source.GetType()).Fields;
        for (int i = 0; i < fields.Count; i++) fields[i].SetValue(copy, CopyValue(fields[i].GetValue(source)));
    }

    private object? CopyValue(object? value)
    {
        if (value == null) return value;
        Type type = value.GetType();
        Way way = WayOf(type);
        if (way == Way.Plain) return value;
        if (!type.IsValueType && _copies.TryGetValue(value, out object? known)) return known;
        if (way == Way.Shared) return value;
        if (way is Way.Entries or Way.PlainEntries) return CopyList((IList)value, type, way == Way.PlainEntries);
        object copy = type.IsValueType ? RuntimeHelpers.GetObjectValue(value) : Blank(type);
        if (!type.IsValueType) Link(value, copy);
        CopyFields(value, copy);
        return copy;
    }

    private IList CopyList(IList source, Type type, bool isPlain)
    {
        if (isPlain && source is Array array) return (Array)array.Clone();
        IList copy = ListForm.New(type, source.Count);
        for (int i = 0; i < source.Count; i++)
        {
            if (type.IsArray) copy[i] = CopyValue(source[i]);
            else copy.Add(CopyValue(source[i]));
        }
        return copy;
    }

    private static Way WayOf(Type type)
    {
        if (Ways.TryGetValue(type, out Way known)) return known;
        return Ways[type] = IsPlain(type) ? Way.Plain
            : AuthoredType.ElementOf(type) is { } element ? IsPlain(element) ? Way.PlainEntries : Way.Entries
            : typeof(EngineObject).IsAssignableFrom(type) || !AuthoredType.CanAuthor(type) ? Way.Shared
            : Way.Fields;
    }

    /// <summary>Values that hold no reference: copying them is assigning them.</summary>
    private static bool IsPlain(Type type) => type.IsPrimitive || type.IsEnum || type == typeof(string) || type.IsValueType
        && type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).All(static field => IsPlain(field.FieldType));

    /// <summary>How values of a class are copied.</summary>
    private enum Way
    {
        Plain,
        Entries,
        PlainEntries,

        /// <summary>The copy has the same one, unless that was copied itself.</summary>
        Shared,
        Fields,
    }
}
