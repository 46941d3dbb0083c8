using Brackwen;
using Engine;

namespace GameFrameworkV1;

/// <param name="ChangeAmount">Negative if it was taken away.</param>
public readonly record struct ResourceBroadcastData_Change(IResource Resource, double ChangeAmount) : IBroadcastData;

/// <summary>The player lacks something.</summary>
/// <param name="ViewPortPosition">Where on the screen it was asked for.</param>
public readonly record struct ResourceMissingBroadcast(IResource Resource, double MissingAmount, Vector2 ViewPortPosition,
    object? ExtraData)
    : IBroadcastData;

/// <summary>The player has paid with tickets in place of watching an advertisement.</summary>
public readonly record struct TicketSpendBroadcastData : IBroadcastData;
