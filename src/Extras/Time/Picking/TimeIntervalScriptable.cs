using Engine;

namespace OstrelExtra.Times;

/// <summary>Windows of time that several things share.</summary>
public sealed class TimeIntervalScriptable : AuthoredAsset
{
    public TimeIntervalPicker picker = new();

    public TimeIntervalPicker Picker => picker;

    /// <inheritdoc cref="TimeIntervalPicker.IsInAnyInterval"/>
    public bool IsInAnyInterval(DateTime t, out TimeIntervalPicker.IntervalValue iv) => picker.IsInAnyInterval(t, out iv);

    /// <param name="seconds">Since 1970, as the game's clock counts.</param>
    /// <inheritdoc cref="TimeIntervalPicker.IsInAnyInterval"/>
    public bool IsInAnyIntervalSinceEpoch(double seconds, out TimeIntervalPicker.IntervalValue iv) =>
        IsInAnyInterval(DateTime.UnixEpoch.AddSeconds(seconds), out iv);
}
