/*
 * Holds the latest answer to a rating or a letter, beside the player's group and the time left in
 * the day. Rate and Write finish in callbacks that lead to Tell, which stores the text before it
 * tells the listeners.
 */
using Varrow;

/// <summary>Asks a player for an opinion, who is known by a group and the day.</summary>
public sealed class OpinionBench : ADataProvider
{
    private TimerHandler? _day;

    public string Group => User.Current.SegmentName;

    public string DayEndsIn => TimeUtils.FormatTimeSpan(_day?.Remaining ?? 0);

    public string Answer { get; private set; } = "";

    public void Rate() => ReviewHelper.ShowSystemReview(isPossible => Tell(isPossible ? "Thank you!" : "Nobody counts the stars here."));

    public void Write() => SmtpHelper.Send(new("anna@example.com", "More trees!"),
        isSent => Tell(isSent ? "The letter is on its way." : "The letter came back."));

    /// <summary>
    /// Each enabling makes a new timer, which OnDisabled tears down again.
    /// </summary>
    protected override void OnEnabled() => _day = new(serverTime: false, timeAlign: true, TimeSpan.SecondsPerDay, checkpoint: 0);

    protected override void OnDisabled() => _day?.TearDown();

    private void Tell(string answer)
    {
        Answer = answer;
        TriggerChangedAll();
    }
}
