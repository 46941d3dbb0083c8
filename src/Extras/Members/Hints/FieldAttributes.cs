using KZRA.Core;

namespace Varrow;

/// <summary>The field takes an asset of this type from these folders.</summary>
public sealed class AssetSelectorAttribute(Type type, params string[] paths) : InspectorAttribute
{
    public readonly Type type = type;
    public readonly string[] paths = paths;
}

/// <summary>The field finds what fits on its own object.</summary>
public sealed class AutoPopulateAttribute : InspectorAttribute
{
    public bool includeChildren;
}

public sealed class BoxAttribute : InspectorAttribute
{
    public float top = 3, right = -3, bottom = 3, left = -15;
}

public sealed class DropdownAttribute(params string[] options) : InspectorAttribute
{
    public readonly string[] options = options;
}

public sealed class IntDropdownAttribute(int min, int max) : InspectorAttribute
{
    public readonly int min = min, max = max;
}

public sealed class FlexibleTextAreaAttribute(int maxLines) : InspectorAttribute
{
    public readonly int maxLines = maxLines;
}

/// <summary>The field holds the path of a folder, or of a file.</summary>
public sealed class FolderSelectorAttribute : InspectorAttribute
{
    public bool relative = true, fileSelect, showLabel = true, coloring = true;
    public float labelWith = -1;
}

/// <summary>The field is shown together with these others.</summary>
public sealed class GroupAttribute(string name, params string[] siblings) : InspectorAttribute
{
    public readonly string name = name;
    public readonly string[] siblings = siblings;
}

public sealed class GuidAttribute(int length) : InspectorAttribute
{
    public readonly int length = length;
}

/// <summary>The field's own fields are shown in its place.</summary>
public sealed class InlineAttribute : InspectorAttribute;

public sealed class ReadOnlyAttribute : InspectorAttribute;
public sealed class SceneSelectorAttribute : InspectorAttribute;
public sealed class SortingLayerAttribute : InspectorAttribute;

/// <summary>The field takes only objects that are of this type, too.</summary>
public sealed class TypeConstraintAttribute(Type type) : InspectorAttribute
{
    public readonly Type type = type;
    public float labelWidth = -1;
    public bool hintParent, showAsError;
}

/// <summary>The field takes only objects that are of all these types, too.</summary>
public sealed class TypeConstraintMultiAttribute(params Type[] types) : InspectorAttribute
{
    public readonly Type[] types = types;
    public bool showAsError;
}
