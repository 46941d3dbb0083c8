namespace Varrow;

/// <summary>The text is the key of a translation.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class LocaleKeyAttribute : Attribute;
