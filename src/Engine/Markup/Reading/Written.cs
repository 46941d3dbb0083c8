namespace Engine;

/// <summary>An attribute together with what gives its ids their meaning: the template that states it, or whoever changes that.</summary>
internal readonly record struct Written(string Name, string Text, int Line, Scope Scope);
