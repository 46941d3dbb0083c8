/*
 * A three-way truth value kept as the sign of one integer, with conversions from bool? and int and
 * a reader for text. The conversions store only −1, 0 or 1, which matters because the record's own
 * equality compares the number itself, not its sign.
 */
using Engine;

namespace OstrelExtra;

/// <summary>True, false, or neither.</summary>
public record struct Bool3 : IFromText<Bool3>
{
    /// <summary>Above 0 true, below 0 false.</summary>
    public int state;

    public readonly bool IsNone => state == 0;
    public readonly bool IsTrue => state > 0;
    public readonly bool IsFalse => state < 0;

    public static implicit operator Bool3(bool? b) => new() { state = b switch { true => 1, false => -1, null => 0 } };

    /// <summary>
    /// Math.Sign reduces 5 to 1, so that it equals a converted true.
    /// </summary>
    public static implicit operator Bool3(int i) => new() { state = Math.Sign(i) };

    /// <summary>The third value equals neither true nor false.</summary>
    public readonly bool Equals(bool b) => b ? IsTrue : IsFalse;

    public override readonly string ToString() => IsNone ? "None" : IsTrue ? "True" : "False";

    static bool IFromText<Bool3>.TryRead(FieldText from, out Bool3 value)
    {
        // Unknown text also gives 0 here; only the return value below tells it from "none".
        value = from.Text switch { "true" => 1, "false" => -1, _ => 0 };
        return from.Text is "true" or "false" or "none" || from.Expected("true, false or none");
    }
}
