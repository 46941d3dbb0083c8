using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Engine;

[Flags]
internal enum Callback
{
    Created = 1, Enabled = 2, Started = 4, FixedUpdate = 8, Update = 16, LateUpdate = 32, Disabled = 64, Destroyed = 128,
    ParentChanged = 256, ChildrenChanged = 512, RectSizeChanged = 1024, CanvasChanged = 2048,
    Paused = 4096, Resumed = 8192, FocusChanged = 16384, Quit = 32768,
}

/// <summary>Which callbacks a class of components overrides: asked once, so that no empty ones are called.</summary>
internal sealed class ComponentType
{
    private static readonly Dictionary<Type, ComponentType> Known = [];
    private static readonly Dictionary<Module, MetadataReader> Readers = [];

    private readonly Callback _callbacks;

    private ComponentType(Type type)
    {
        IsLayoutPart = typeof(ILayoutStep).IsAssignableFrom(type) || typeof(ILayoutSize).IsAssignableFrom(type);
        if (type != typeof(SceneComponent)) _callbacks = Of(type.BaseType!)._callbacks | OverriddenBy(type);
    }

    /// <summary>Components of this class have a say in sizes, so switching one changes the layout.</summary>
    public bool IsLayoutPart { get; }

    public bool Has(Callback callback) => (_callbacks & callback) != 0;

    public static ComponentType Of(Type type)
    {
        if (!Known.TryGetValue(type, out ComponentType? known)) Known[type] = known = new(type);
        return known;
    }

    /// <summary>
    /// Read from the tables of its assembly: a class that is asked for a method keeps an object for it, though it only inherits it.
    /// </summary>
    private static unsafe Callback OverriddenBy(Type type)
    {
        if (!Readers.TryGetValue(type.Module, out MetadataReader? reader))
        {
            type.Assembly.TryGetRawMetadata(out byte* tables, out int length);
            Readers[type.Module] = reader = new(tables, length);
        }
        Callback overridden = 0;
        foreach (MethodDefinitionHandle handle in reader.GetTypeDefinition((TypeDefinitionHandle)MetadataTokens.Handle(type.MetadataToken)).GetMethods())
        {
            MethodDefinition method = reader.GetMethodDefinition(handle);
            if ((method.Attributes & (MethodAttributes.Virtual | MethodAttributes.NewSlot)) != MethodAttributes.Virtual) continue;
            if (reader.StringComparer.StartsWith(method.Name, "On") && Enum.TryParse(reader.GetString(method.Name)[2..], out Callback callback))
                overridden |= callback;
        }
        return overridden;
    }

    public static SceneComponent Create(Type type) => (SceneComponent)Activator.CreateInstance(type, nonPublic: true)!;
}
