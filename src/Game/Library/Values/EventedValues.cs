/*
 * Names EventedValue<T> for common types, each with a start value that may be left out. The start
 * value goes straight into the field, so neither checkEquals nor any listener plays a part.
 */
using System.Numerics;

namespace OstrelExtra.DataArchitecture;

public sealed class EventedBool(bool v = false) : EventedValue<bool>(v);

public sealed class EventedInt(int v = 0) : EventedValue<int>(v);

public sealed class EventedLong(long v = 0) : EventedValue<long>(v);

public sealed class EventedBigInt(BigInteger v = default) : EventedValue<BigInteger>(v);

public sealed class EventedFloat(float v = 0) : EventedValue<float>(v);

public sealed class EventedDouble(double v = 0) : EventedValue<double>(v);

public sealed class EventedString(string? v = null) : EventedValue<string?>(v);
