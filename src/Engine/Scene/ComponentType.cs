using System.Reflection;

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

    private readonly Callback _callbacks;

    private ComponentType(Type type)
    {
        IsLayoutPart = typeof(ILayoutStep).IsAssignableFrom(type) || typeof(ILayoutSize).IsAssignableFrom(type);
        foreach (Callback callback in Enum.GetValues<Callback>())
        {
            // A class may have other methods of the same name.
            Type[] parameters = callback == Callback.FocusChanged ? [typeof(bool)] : [];
            MethodInfo method = type.GetMethod("On" + callback, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic,
                parameters)!;
            if (method.DeclaringType != typeof(SceneComponent)) _callbacks |= callback;
        }
    }

    /// <summary>Components of this class have a say in sizes, so switching one changes the layout.</summary>
    public bool IsLayoutPart { get; }

    public bool Has(Callback callback) => (_callbacks & callback) != 0;

    public static ComponentType Of(Type type)
    {
        if (!Known.TryGetValue(type, out ComponentType? known)) Known[type] = known = new(type);
        return known;
    }

    public static SceneComponent Create(Type type) => (SceneComponent)Activator.CreateInstance(type, nonPublic: true)!;
}
