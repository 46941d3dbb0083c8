namespace OstrelExtra.Debugging;

/// <summary>Marks a class of which the developers' list shows the marked methods.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class DebugAutoItemClassAttribute : Attribute;

/// <summary>Puts a static method into the developers' list: a button, with a field for what it is called with.</summary>
/// <remarks>The class is marked, too: with <see cref="DebugAutoItemClassAttribute"/>.</remarks>
[AttributeUsage(AttributeTargets.Method)]
public class DebugAutoItemAttribute(string group, string label) : Attribute
{
    public string Group => group;
    public string Label => label;

    /// <summary>Groups and items with a lower order come first.</summary>
    public int GroupOrder { get; init; }

    public int Order { get; init; }

    /// <summary>Stands in the field until somebody writes something else.</summary>
    public string? DefaultValue { get; init; }

    /// <summary>For a method that isn't static: the class and name of a static function that finds its object.</summary>
    public string? TargetObjectGetterFunction { get; init; }

    /// <summary>True if running the item ends the game or signs the player out.</summary>
    public bool EndsPlay { get; init; }
}

/// <summary>Puts a class that builds its own lines into the developers' list.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class DebugAutoItemGUIAttribute(string group) : DebugAutoItemAttribute(group, "");
