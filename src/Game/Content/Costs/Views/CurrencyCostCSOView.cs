using Engine;
using Varrow.Idle;

namespace OstrelExtra.Composition;

/// <summary>Shows a cost together with its currency.</summary>
public class CurrencyCostCSOView : ACostCSOView2<CurrencyCostCSO>
{
    public Currency Currency => Data?.Currency ?? Currency.None;

    public Sprite? CurrencyIcon => Info?.Icon;

    /// <summary>Brings the icon into a line of text.</summary>
    public Sheet? CurrencyTmpSprite => Info?.TmpSprite;

    public string? CurrencyName => Info?.DisplayName;

    public Color CurrencyColor => Info?.Color ?? Color.White;

    private GameConfig.CurrencyInfo? Info => GameConfig.Instance.GetCurrencyInfo(Currency);
}
