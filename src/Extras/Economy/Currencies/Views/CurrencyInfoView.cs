using Engine;
using KZRA.Core.MVC;

namespace Varrow.Idle;

/// <summary>Name and icon of a currency.</summary>
public sealed class CurrencyInfoView : View<Currency>
{
    private GameConfig.CurrencyInfo? _info;

    public string? DisplayName => _info?.DisplayName;

    public Sprite? Icon => _info?.Icon;

    public Sheet? TmpSprite => _info?.TmpSprite;

    protected override void OnSetup()
    {
        base.OnSetup();
        _info = GameConfig.Instance.GetCurrencyInfo(Data);
    }
}
