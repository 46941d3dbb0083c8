using System.Diagnostics.CodeAnalysis;
using Engine;

namespace Varrow;

/// <summary>A moment by the player's clock: <c>2030-12-24 18:00</c>.</summary>
public sealed class DateTimePicker : IFromText<DateTimePicker>
{
    /// <summary>Ticks since 1970.</summary>
    [Authored] private long _ticks;

    public long Ticks => _ticks;
    public double Seconds => TimeUtils.TicksToSeconds(_ticks);
    public DateTime DateTime => TimeUtils.TicksToDateTime(_ticks);

    static bool IFromText<DateTimePicker>.TryRead(FieldText from, [MaybeNullWhen(false)] out DateTimePicker value)
    {
        value = DateTime.TryParse(from.Text, out DateTime date) ? new() { _ticks = TimeUtils.DateTimeToTicks(date) } : null;
        return value != null || from.Expected("a moment such as 2030-12-24 18:00");
    }
}
