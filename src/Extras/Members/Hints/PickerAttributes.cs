using System.Reflection;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>The field names something of the animator in another field.</summary>
public abstract class AnimatorPartAttribute : InspectorAttribute
{
    public string? animatorPath;
}

public sealed class AnimatorLayerAttribute : AnimatorPartAttribute;
public sealed class AnimatorParamNameAttribute : AnimatorPartAttribute;
public sealed class AnimatorStateNameAttribute : AnimatorPartAttribute;

public sealed class AssetComponentPickerAttribute : InspectorAttribute;
public sealed class InnerAssetAttribute : InspectorAttribute;
public sealed class LayerAttribute : InspectorAttribute;
public sealed class LocatorNameAttribute : InspectorAttribute;
public sealed class NavMeshAreaAttribute : InspectorAttribute;
public sealed class SceneNameAttribute : InspectorAttribute;
public sealed class ScenePick_RigidBodyAttribute : InspectorAttribute;

/// <summary>The field holds a value of an enumeration that another field names.</summary>
public sealed class EnumDynamicAttribute(string typePath) : InspectorAttribute
{
    public readonly string typePathRelative = typePath;
}

/// <summary>The field holds several values of an enumeration at once.</summary>
public sealed class EnumFlagsAttribute : InspectorAttribute;

/// <summary>The field names a class that derives from this one.</summary>
public sealed class InheritedTypeStringAttribute(Type tts) : InspectorAttribute
{
    public readonly Type baseType = tts;

    public Type[] Types { get; set; } = [];
}

/// <summary>The field names one of these classes.</summary>
public sealed class TypeStringArrayAttribute(params Type[] tts) : InspectorAttribute
{
    public readonly Type[] types = tts;
}

/// <summary>The field names a member of a class: of this one, or of the one that another field names.</summary>
public sealed class MemberNameAttribute : InspectorAttribute
{
    public readonly string? relativeTypeNameProp;
    public readonly Type? fixedType;
    public BindingFlags bindingFlags = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
    public bool includeParentPrivate = true;

    public MemberNameAttribute(string relativeTypeNameProp) => this.relativeTypeNameProp = relativeTypeNameProp;
    public MemberNameAttribute(Type fixedType) => this.fixedType = fixedType;
}

[AttributeUsage(AttributeTargets.All)]
public sealed class TypeFilterAttribute(Type type) : Attribute
{
    public readonly Type type = type;
}

/// <summary>The field holds the name of an object, which a <see cref="NameIDImplementation"/> reads and writes.</summary>
public sealed class NameIDAttribute : InspectorAttribute
{
    public string? callback;
}

/// <summary>Reads and writes the names of one kind of object.</summary>
public abstract class NameIDImplementation
{
    public abstract string Get(object o);
    public abstract void Set(object o, string s);
    public abstract Type GetImplementerType();
}
