using Brackwen;
using Engine;

namespace GameFrameworkV1;

/// <summary>The player lacks something.</summary>
/// <param name="ViewPortPosition">Where on the screen it was asked for.</param>
public readonly record struct ResourceMissingBroadcast(IResource Resource, double MissingAmount, Vector2 ViewPortPosition,
    object? ExtraData)
    : IBroadcastData;
