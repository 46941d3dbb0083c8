/*
 * Gathers everything marked for developers into labelled groups, which the list on screen reads
 * through Groups. Collect empties the groups and fills them in three passes: types from the
 * catalog with their marked methods, methods that tools offer, and page templates from a folder.
 * All passes get their group through GetOrCreateGroup, so equal labels end up in one group.
 * DebugWorking has to be true before Collect runs, or default texts are not stored and errors are
 * not logged.
 */
using System.Reflection;
using Engine;

namespace OstrelExtra.Debugging;

/// <summary>All that is marked for developers, in groups.</summary>
public static class DebugAutoList
{
    /// <summary>
    /// DeclaredOnly leaves an inherited method to the type that declares it, so a marked base class
    /// and a marked subclass don't both list it.
    /// </summary>
    private const BindingFlags AnyMethod =
        BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    [RunState] private static readonly List<DebugGroup> AllGroups = [];

    /// <summary>Only the developers' scene switches it on.</summary>
    [field: RunState] public static bool DebugWorking { get; internal set; }

    public static IReadOnlyList<DebugGroup> Groups => AllGroups;

    /// <param name="order">Counts only for the one who names the group first.</param>
    public static DebugGroup GetOrCreateGroup(string label, int order)
    {
        // The label alone decides: asking for "Shop" with order 5 after "Shop" with order 1
        // returns the first group, still with order 1.
        if (AllGroups.Find(group => group.Label == label) is { } known) return known;
        DebugGroup created = new(AllGroups.Count, label, order);
        AllGroups.Add(created);
        return created;
    }

    /// <returns>Null for what isn't a method.</returns>
    public static DebugItem? CreateItem(DebugAutoItemAttribute declaration, MemberInfo member)
    {
        if (member is not MethodInfo method) return null;
        // The id becomes part of the preference key, so renaming the class or the method loses the
        // text stored for it.
        DebugItem_Method item = new($"{member.DeclaringType!.FullName}>>{member.Name}", method)
        {
            Order = declaration.Order, Label = declaration.Label, EndsPlay = declaration.EndsPlay,
        };
        item.SetTargetObjectGetter(declaration.TargetObjectGetterFunction);
        // Text stored in an earlier run wins. A field that was emptied gets its default back at
        // the next Collect.
        if (declaration.DefaultValue is { } value && string.IsNullOrEmpty(item.PrefValue)) item.PrefValue = value;
        return item;
    }

    /// <returns>Null if the class builds no lines.</returns>
    public static DebugItem_GUI? CreateItemGUI(DebugAutoItemGUIAttribute declaration, Type type)
    {
        // Checked before the item is built, because its constructor creates an object of the type
        // at once.
        if (type.IsAssignableTo(typeof(DebugItem_GUI.IGUI))) return new(type.FullName + ">>GUI", type) { Order = declaration.Order };
        LogError($"Type {type} must implement {typeof(DebugItem_GUI.IGUI)} in order to use {typeof(DebugAutoItemGUIAttribute)}");
        return null;
    }

    public static void LogError(string text)
    {
        if (DebugWorking) Log.Error(text);
    }

    /// <summary>Finds all that is marked now.</summary>
    /// <param name="pages">The folder of the templates that are groups of their own.</param>
    internal static void Collect(string pages)
    {
        // Groups and items are new objects from here on, so a caller has to read Groups again
        // afterwards.
        AllGroups.Clear();
        foreach (Type type in TypeCatalog.All)
        {
            DebugAutoItemGUIAttribute? lines = type.GetCustomAttribute<DebugAutoItemGUIAttribute>(inherit: false);
            if (lines != null) Add(lines, CreateItemGUI(lines, type));
            // A class that builds its own lines counts as marked, so its marked methods are listed
            // without a second attribute.
            if (lines == null && !type.IsDefined(typeof(DebugAutoItemClassAttribute), inherit: false)) continue;
            foreach (MethodInfo method in type.GetMethods(AnyMethod))
                if (method.GetCustomAttribute<DebugAutoItemAttribute>() is { } declaration) Add(declaration, CreateItem(declaration, method));
        }
        // Sorted before the groups are made: where tools share a new label, the lowest order
        // becomes the group's.
        foreach (MasterTool.IToolable tool in MasterTool.FindAll<MasterTool.IToolable>().OrderBy(static tool => tool.Order))
            foreach (MasterTool.ToolMethod offered in MasterTool.FindMethods(tool))
                GetOrCreateGroup(tool.Label, tool.Order).Items.Add(new DebugItem_Method($"{tool.Label}>>{offered.Method.Name}", offered.Method)
                {
                    Order = offered.Attribute.Order, Label = offered.Attribute.Name, TargetObjectGetter = () => tool,
                });
        List<DebugPage> found = [];
        Assets.FindAll(pages, found);
        foreach (DebugPage page in found) GetOrCreateGroup(page.group, page.groupOrder).Items.Add(new DebugItem_Page(page));
    }

    private static void Add(DebugAutoItemAttribute declaration, DebugItem? item)
    {
        // A rejected item is dropped before its group is asked for, so it leaves no empty group
        // behind.
        if (item != null) GetOrCreateGroup(declaration.Group, declaration.GroupOrder).Items.Add(item);
    }
}
