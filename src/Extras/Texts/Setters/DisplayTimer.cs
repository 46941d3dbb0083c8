using System.Collections;
using Engine;

namespace OstrelExtra;

/// <summary>Shows how long it is until a certain time, once a second.</summary>
public sealed class DisplayTimer : SceneComponent
{
    public enum Type
    {
        /// <summary>What <see cref="SetTargetTime"/> says.</summary>
        Manual,
        NextHour,
        /// <summary>The next midnight.</summary>
        Tomorrow,
    }

    public AbstractTextSetter? textSetter;

    /// <summary>How a time span is written; its hours do not count whole days.</summary>
    public string format = @"hh\:mm\:ss";

    public Type type;

    /// <summary>Counts on below zero; otherwise the time counts up again once the target has passed.</summary>
    public bool allowNegativeTime;

    private DateTime? _manualTargetTime;

    public DateTime TargetTime
    {
        get
        {
            DateTime now = WallClock.Now;
            return _manualTargetTime ?? type switch
            {
                Type.NextHour => now.Date.AddHours(now.Hour + 1),
                Type.Tomorrow => now.Date.AddDays(1),
                _ => now,
            };
        }
    }

    /// <param name="dateTime">Local time; it goes before the type.</param>
    public void SetTargetTime(DateTime dateTime)
    {
        _manualTargetTime = dateTime;
        Refresh();
    }

    public void Refresh()
    {
        if (!textSetter.Exists()) return;
        TimeSpan left = TargetTime - WallClock.Now;
        textSetter.Set((allowNegativeTime && left < TimeSpan.Zero ? "-" : "") + left.Duration().ToString(format));
    }

    protected override void OnEnabled() => StartRoutine(Refreshing());

    protected override void OnDisabled() => StopRoutines();

    private IEnumerator Refreshing()
    {
        while (true)
        {
            Refresh();
            yield return Wait.RealSeconds(1);
        }
    }
}
