namespace Engine;

/// <summary>A message that the device would show the player while the game is closed.</summary>
public sealed record DeviceNotice(string Id, string Title, string Text, DateTime Due);
