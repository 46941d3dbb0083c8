using Engine;
using Services;

namespace Game.Tests.Live;

/// <summary>Weeks go round in fours, the first one from 5 January 2026 on.</summary>
public sealed class CalendarTests
{
    [Theory]
    [InlineData("creek", "2026-12-25 05:59", "2026-12-25 06:00", "2026-12-28 06:00")]
    [InlineData("creek", "2026-12-28 05:59", "2026-12-25 06:00", "2026-12-28 06:00")]
    [InlineData("creek", "2026-12-28 06:00", "2027-01-01 06:00", "2027-01-04 06:00")]
    [InlineData("stars", "2026-01-08 12:00", "2026-01-05 06:00", "2026-01-09 00:00")]
    // In the fourth week it's a holiday.
    [InlineData("stars", "2026-01-23 12:00", "2026-02-02 06:00", "2026-02-06 00:00")]
    [InlineData("acorn", "2026-01-28 12:00", "2026-01-27 06:00", "2026-02-24 06:00")]
    [InlineData("acorn", "2026-02-24 06:00", "2026-02-24 06:00", "2026-03-24 06:00")]
    // A clock that has stopped
    [InlineData("creek", "1970-01-01 00:00", "1970-01-02 06:00", "1970-01-05 06:00")]
    public void Events_take_place_as_the_calendar_says(string kind, string now, string starts, string ends)
    {
        using GameRun run = new();
        WallClock.UtcNow = Time(now);
        Calendar.Run next = Calendar.Next(kind);
        Assert.Equal((Time(starts), Time(ends)), (DateTime.UnixEpoch.AddSeconds(next.Starts), DateTime.UnixEpoch.AddSeconds(next.Ends)));
        Assert.Equal(next, Calendar.Find(next.Id));

        static DateTime Time(string text) => DateTime.SpecifyKind(DateTime.Parse(text, System.Globalization.CultureInfo.InvariantCulture), DateTimeKind.Utc);
    }

    [Theory]
    [InlineData("")]
    [InlineData("creek")]
    [InlineData("creek x")]
    [InlineData("stars 3")]
    [InlineData("../creek 1")]
    public void Other_ids_are_no_events(string id) => Assert.Null(Calendar.Find(id));
}
