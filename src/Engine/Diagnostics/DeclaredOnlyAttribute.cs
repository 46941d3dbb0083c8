namespace Engine;

/// <summary>
/// Marks what others may already call but nobody has built yet: it does nothing and answers none, false or 0.
/// <c>./test</c> lists what is left.
/// </summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class DeclaredOnlyAttribute : Attribute;
