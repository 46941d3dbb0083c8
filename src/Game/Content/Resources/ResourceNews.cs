using Brackwen;

namespace GameFrameworkV1;

/// <param name="ChangeAmount">Negative if it was taken away.</param>
public readonly record struct ResourceBroadcastData_Change(IResource Resource, double ChangeAmount) : IBroadcastData;

/// <summary>The player has paid with tickets in place of watching an advertisement.</summary>
public readonly record struct TicketSpendBroadcastData : IBroadcastData;
