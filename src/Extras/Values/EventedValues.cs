using System.Numerics;
using GameFrameworkV1;

namespace OstrelExtra.DataArchitecture;

/// <summary>
/// Fixes EventedValue to four concrete types, two of which also pass as INumber or IString.
/// </summary>
public sealed class EventedBigInt(BigInteger v = default) : EventedValue<BigInteger>(v);

public sealed class EventedFloat(float v = 0) : EventedValue<float>(v);

public sealed class EventedDouble(double v = 0) : EventedValue<double>(v), INumber;

public sealed class EventedString(string? v = null) : EventedValue<string?>(v), IString;
