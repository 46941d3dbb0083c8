namespace Engine;

/// <summary>How much room something needs, likes, and takes of what is left over, along one axis. −1 is unset.</summary>
public readonly record struct Room(float Min, float Preferred, float Flexible = -1);
