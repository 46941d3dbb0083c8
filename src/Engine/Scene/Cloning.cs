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
}

/// <summary>One act of copying. It knows which original became which copy.</summary>
internal sealed class Cloner
{
    private static readonly Dictionary<Type, bool> PlainTypes = [];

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
        foreach (FieldInfo field in AuthoredType.Of(source.GetType()).Fields) field.SetValue(copy, CopyValue(field.GetValue(source)));
    }

    private object? CopyValue(object? value)
    {
        if (value == null || value is string) return value;
        Type type = value.GetType();
        if (IsPlain(type)) return value;
        if (!type.IsValueType && _copies.TryGetValue(value, out object? known)) return known;
        if (value is EngineObject) return value;
        if (AuthoredType.ElementOf(type) is { } element) return CopyList((IList)value, type, element);
        if (!AuthoredType.CanAuthor(type)) return value;
        object copy = type.IsValueType ? RuntimeHelpers.GetObjectValue(value) : Blank(type);
        if (!type.IsValueType) Link(value, copy);
        CopyFields(value, copy);
        return copy;
    }

    private IList CopyList(IList source, Type type, Type element)
    {
        if (source is Array array && IsPlain(element)) return (Array)array.Clone();
        IList copy = type.IsArray ? Array.CreateInstance(element, source.Count) : (IList)Activator.CreateInstance(type, source.Count)!;
        for (int i = 0; i < source.Count; i++)
        {
            if (type.IsArray) copy[i] = CopyValue(source[i]);
            else copy.Add(CopyValue(source[i]));
        }
        return copy;
    }

    /// <summary>Values that hold no reference: copying them is assigning them.</summary>
    private static bool IsPlain(Type type)
    {
        if (PlainTypes.TryGetValue(type, out bool plain)) return plain;
        plain = type.IsPrimitive || type.IsEnum || type == typeof(string) || type.IsValueType
            && type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).All(f => IsPlain(f.FieldType));
        return PlainTypes[type] = plain;
    }
}
