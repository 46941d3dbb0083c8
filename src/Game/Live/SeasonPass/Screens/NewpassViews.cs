/*
 * Views that show a Newpass, its timing and its looks, and that turn presses into popups or a
 * premium unlock. Each reads its values from Data on demand, so nothing is copied, and most give
 * an empty or false value while there is no data. Follow subscribes to the events of the data, and
 * those ask for a redraw. Only the timing view also works per update, since the time left changes
 * without an event.
 */
using Engine;
using KZRA.Core.MVC;
using OstrelExtra.Composition;
using Pellmark.Variant;
using Varrow;

/// <summary>Shows something of a season pass.</summary>
public abstract class ANewpassView : View<Newpass>
{
    public Newpass? Pass => Data;

    public void ShowPassPopup()
    {
        // A season can bring its own main popup through overrideMainPopupType; without one,
        // NewpassPopup opens. Nothing happens while no pass is set.
        if (Pass is { } pass) PopupController.Open(pass.VisualConfig.overrideMainPopupType?.Type ?? typeof(NewpassPopup), pass);
    }
}

/// <summary>What stands at its head.</summary>
public sealed class NewpassView : ANewpassView
{
    /// <summary>Such as "5/6 - 6/3": month and day.</summary>
    public string TimeDateString => Data == null ? "" : $"{Write(Data.Timing.StartTime)} - {Write(Data.Timing.EndTime)}";

    protected override void Follow(Newpass data)
    {
        Listen(data.OnRenewed, TriggerChangedAll);
        Listen(data.OnEnd, TriggerChangedAll);
        Listen(data.OnPremiumChanged, TriggerChanged_Dynamic);
    }

    private static string Write(double seconds)
    {
        // The date is taken in UTC, so a player elsewhere may see a day that differs from the
        // local one. Nothing is padded: 5 June gives "6/5".
        DateTime date = TimeUtils.SecondsToDateTimeUtc(seconds);
        return $"{date.Month}/{date.Day}";
    }
}

/// <summary>How long it still lasts.</summary>
public sealed class NewpassTimingView : View<NewpassTiming>
{
    /// <summary>
    /// The last whole second that was announced, kept so that OnUpdate can tell whether the visible
    /// time has moved.
    /// </summary>
    private double _shown;

    public bool IsRunning => Data is { IsRunning: true };

    public double RemainingTime => Data?.RemainingTime ?? 0;

    protected override void Follow(NewpassTiming data)
    {
        Listen(data.OnBegin, TriggerChangedAll);
        Listen(data.OnEnd, TriggerChangedAll);
    }

    protected override void OnUpdate()
    {
        // Rounding up means that 59.2 seconds count as 60 until 59 is reached, and 0 appears only
        // when no time is left. Without this return, "time" would be raised at every update.
        if (Math.Ceiling(RemainingTime) == _shown) return;
        _shown = Math.Ceiling(RemainingTime);
        TriggerChanged("time");
    }
}

/// <summary>Names and pictures of a season.</summary>
public sealed class NewpassVisualConfigView : View<NewpassVisualConfig>
{
    public string PassName => Data?.DisplayName ?? "";

    public string ShortName => Data?.ShortName ?? "";

    public string PremiumPassName => Data?.PremiumPassName ?? "";

    public string Desc => Data?.Desc ?? "";
}

/// <summary>Gives everything around it the colours and pictures of the season.</summary>
public sealed class NewpassVisualConfigView_VariantOverriding : View<NewpassVisualConfig>
{
    [Needed] public VariantOverrider variantOverrider = null!;

    protected override void Follow(NewpassVisualConfig data) => variantOverrider.SetMainConfig(data.VariantConfig);
}

/// <summary>The other half of a pass: the player buys it, or uses one that was won.</summary>
public sealed class NewpassView_Premium : ANewpassView
{
    public bool HasPremium => Data is { HasPremium: true };

    /// <summary>
    /// The first operand is true only with Data present, which is what Data! relies on; keep the
    /// order.
    /// </summary>
    public bool ShowActivateFreemium => ShowGetPremiumOrActivateFreemium && Data!.Manager.HasPendingFremium;

    /// <summary>
    /// A pending freemium wins over buying, so at most one of the two offers is shown, and neither
    /// once the pass is premium or inactive.
    /// </summary>
    public bool ShowGetPremium => ShowGetPremiumOrActivateFreemium && !ShowActivateFreemium;

    public bool ShowGetPremiumOrActivateFreemium => Data is { IsActive: true, HasPremium: false };

    /// <summary>What there is to say of it now.</summary>
    public string Offer => HasPremium ? T._("Season/Yours") : ShowActivateFreemium ? T._("Season/Won before")
        : Data?.Levels.LevelIndex > 0 ? string.Format(T._("Season/Lower row, X wait"), Data.Levels.LevelIndex) : T._("Season/Lower row");

    public void OnActivatePremiumOrBuyPremiumPressed()
    {
        if (ShowActivateFreemium) OnActivateFreemiumPressed();
        else OnBuyPremiumPressed();
    }

    public void OnActivateFreemiumPressed()
    {
        // Checked again here because the method is public and can be called without the choice
        // above. The pending freemium is used up before premium is set.
        if (!ShowActivateFreemium) return;
        Data!.Manager.ConsumeFreemium();
        Data.SetPremium(true);
        CommonUI.Current?.SpawnFlyingPremiumPass(Transform.Position);
    }

    public void OnBuyPremiumPressed()
    {
        if (!ShowGetPremium) return;
        // Only a NewpassAntique child whose value is true leads to the antique popup; a missing
        // child or a false one leads to the usual popup.
        bool isAntique = Data!.GetChild<NewpassAntique>() is { Value: true };
        PopupController.Open(isAntique ? typeof(NewpassBuyPremiumPopup_Antique) : typeof(NewpassBuyPremiumPopup), Data);
    }

    protected override void Follow(Newpass data)
    {
        Listen(data.OnPremiumChanged, TriggerChangedAll);
        // Offer contains the level index, so a new level has to refresh the text too.
        Listen(data.Levels.OnLevelChanged, TriggerChangedAll);
    }
}
