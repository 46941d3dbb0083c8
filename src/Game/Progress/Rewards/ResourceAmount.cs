/// <summary>So much of something that the workshop works with.</summary>
public readonly record struct ResourceAmount(ResourceType Resource, double Amount);
