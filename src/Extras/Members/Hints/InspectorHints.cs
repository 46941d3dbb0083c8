namespace KZRA.Core;

public enum HelpBoxMsgType { None, Info, Warning, Error }

/// <summary>A remark shown above the field.</summary>
public sealed class GUIHelpBoxAttribute(string text, HelpBoxMsgType msgType = HelpBoxMsgType.Info) : InspectorAttribute
{
    public readonly string text = text;
    public readonly HelpBoxMsgType msgType = msgType;
}

/// <summary>The field holds the address of an object of this type.</summary>
public sealed class ObjectPickerByGlobalObjectIdAttribute(Type objectType) : InspectorAttribute
{
    public Type ObjectType => objectType;
}

/// <summary>The field holds a path.</summary>
public sealed class PathPickerAttribute(PathPickerAttribute.Mode mode = PathPickerAttribute.Mode.OpenFile, string? dir = null)
    : InspectorAttribute
{
    public enum Mode { OpenFile, OpenFolder, SaveFile, SaveFileInProject, SaveFolder }

    public readonly Mode mode = mode;
    public string? dir = dir, name, ext;
}

/// <summary>Member paths do not offer it.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class ReflectionHiddenAttribute : Attribute;

/// <summary>Found by name only: no code calls it.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class ReflectionUsedAttribute : Attribute;
