namespace Qxv.AssetManager;

/// <summary>The text is the tag of a load group, which must exist.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TagAttribute : Attribute;
