namespace Engine;

/// <summary>One particle as it is now, in the world: the angle in degrees, the sprite as its place in the effect's list.</summary>
public readonly record struct Particle(Vector3 Position, float Size, float Angle, Color Color, int Sprite);
