namespace Engine;

/// <summary>A message for a player who is away.</summary>
public sealed record DeviceNotice(string Id, string Title, string Text, DateTime Due);
