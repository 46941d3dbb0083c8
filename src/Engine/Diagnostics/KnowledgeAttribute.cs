namespace Engine;

/// <summary>
/// A static field that holds what the process has learned of classes and files, never a thing of a run: the search for
/// <see cref="StaticLeaks"/> passes it over, since it would take longer than all the rest.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
internal sealed class KnowledgeAttribute : Attribute;
