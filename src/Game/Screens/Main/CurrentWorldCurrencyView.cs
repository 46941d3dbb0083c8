using Engine;
using OstrelExtra.MonoAnim;
using Varrow;
using Varrow.Idle;

/// <summary>The amount of one currency where the player is, for bindings: it changes at most once in a frame, and can count up.</summary>
public sealed class CurrentWorldCurrencyView : ADataProvider
{
    private const int DisplayFlag = 2;

    private static readonly string[] Filters = ["default", "display"];

    public Currency currency = Currency.Gold;

    /// <summary>How long the shown amount takes to become another one; 0 for at once.</summary>
    public float countSeconds;

    private CountUp _count;
    private double _waitsUntil;

    public double Amount => _count.Target;

    public double DisplayAmount => _count.Value;

    public Sprite? CurrencyIcon => GameConfig.Instance.GetCurrencyInfo(currency)?.Icon;

    /// <summary>Brings the icon into a line of text.</summary>
    public Sheet? CurrencyTMPSpriteAsset => GameConfig.Instance.GetCurrencyInfo(currency)?.TmpSprite;

    public override IReadOnlyList<string> BindingFilters => Filters;

    private bool IsWaiting => FrameTime.RealSeconds < _waitsUntil || ChestOpenScreen.HasCurrent && ChestOpenScreen.Current is { IsAnimating: true };

    /// <summary>The shown amount stays for a moment, since icons are on their way to it.</summary>
    public void WaitFor(float seconds) => _waitsUntil = FrameTime.RealSeconds + seconds;

    protected override void OnEnabled()
    {
        this.Listen(Currencies.AmountHere(currency), Count);
        this.Listen(GameplayVariables.Instance.OnActiveWorldChanged, ReadAtOnce);
        ReadAtOnce();
    }

    protected override void OnLateUpdate()
    {
        if (!IsWaiting && _count.Advance(FrameTime.RealStep, countSeconds)) TriggerChanged(DisplayFlag);
    }

    private void ReadAtOnce()
    {
        _count.Set(World.Shown?.GetCurrency(currency) ?? 0);
        TriggerChanged(DisplayFlag);
    }

    private void Count() => _count.GoTo(Currencies.AmountHere(currency).Value);
}
