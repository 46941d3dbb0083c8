using Brackwen;

namespace GameFrameworkV1;

/// <param name="ChangeAmount">Negative if it was taken away.</param>
public readonly record struct ResourceBroadcastData_Change(IResource Resource, double ChangeAmount) : IBroadcastData;
