namespace Brackwen.OrderFeature;

/// <summary>How much work an order is. Saves hold the numbers of this and the next two.</summary>
public enum OrderDifficulty { Easy = 10, Medium = 20, Hard = 30 }

/// <summary>Where the goods of an order go.</summary>
[SerializationMigrated(0, "OrderTarget")]
public enum OrderTarget { Selling = 0, Construction = 1 }

/// <summary>What season an order belongs to.</summary>
public enum CustomOrderType { None = 0, Halloween = 1 }

/// <summary>The player took the order, or it was taken by itself.</summary>
public readonly record struct OrderBroadcastData_Accept(Order Order) : IBroadcastData;

public readonly record struct OrderBroadcastData_Reject(Order Order) : IBroadcastData;

public readonly record struct OrderBroadcastData_Cancel(Order Order) : IBroadcastData;

/// <summary>Everything is delivered.</summary>
public readonly record struct OrderBroadcastData_Fulfilled(Order Order) : IBroadcastData;

/// <summary>The rewards are given.</summary>
public readonly record struct OrderBroadcastData_Claim(Order Order) : IBroadcastData;
