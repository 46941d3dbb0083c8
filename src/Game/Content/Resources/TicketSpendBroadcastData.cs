using Brackwen;

namespace GameFrameworkV1;

/// <summary>The player has paid with tickets in place of watching an advertisement.</summary>
public readonly record struct TicketSpendBroadcastData : IBroadcastData;
