using System.Reflection;
using Engine;

/// <summary>Puts what components of the open scenes offer into the developers' list.</summary>
public static class MasterTool
{
    /// <summary>A component of which the list shows the marked methods.</summary>
    public interface IToolable
    {
        /// <summary>Lower ones come first.</summary>
        int Order { get; }

        string Label { get; }
    }

    [AttributeUsage(AttributeTargets.Method)]
    public sealed class MethodAttribute(string name) : Attribute
    {
        public string Name => name;
        public int Order { get; init; }
    }

    public sealed record ToolMethod(MethodAttribute Attribute, MethodInfo Method);

    /// <summary>Finds all components of a type, also on what is hidden at the moment.</summary>
    public static List<T> FindAll<T>() where T : class
    {
        List<T> found = [];
        foreach (Scene scene in Scenes.List)
            foreach (SceneObject root in scene.Roots) root.GetAllInChildren(found, includeInactive: true);
        return found;
    }

    public static IEnumerable<ToolMethod> FindMethods(IToolable tool) =>
        from method in tool.GetType().GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
        let mark = method.GetCustomAttribute<MethodAttribute>()
        where mark != null
        orderby mark.Order
        select new ToolMethod(mark, method);
}
