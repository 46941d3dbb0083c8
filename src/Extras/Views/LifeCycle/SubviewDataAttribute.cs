namespace Varrow;

/// <summary>Marks a property whose value feeds a view inside the view of its owner.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class SubviewDataAttribute : Attribute;
