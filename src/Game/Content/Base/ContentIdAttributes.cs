namespace GameFrameworkV1;

/// <summary>The text is the id of its content.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ContentIdDeclarationAttribute : Attribute;

/// <summary>The text is the id of another content, which must exist.</summary>
/// <param name="targetType">What kind of content it must be; any if left out.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ContentIdSelectorAttribute(Type? targetType = null) : Attribute
{
    public Type TargetType => targetType ?? typeof(AssetContent);
}
