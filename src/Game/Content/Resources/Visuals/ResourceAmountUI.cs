using Engine;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace GameFrameworkV1;

public sealed class ResourceAmountUI : IResourceAmountUI
{
    private readonly SimpleSupplyHandler<Sheet>? _tmpIcon;
    private readonly SimpleSupplyHandler<Sprite>? _spriteIcon;
    private readonly ResourceAmountUIView? _viewPrefab;
    private readonly Action? _disposed;

    /// <param name="defaultTmpIcon">Shows until the supply brings another one, as does the other default.</param>
    /// <param name="disposeCallback">Ends what was made for this amount.</param>
    public ResourceAmountUI(
        ISupplySelector<Sheet>? supply_TmpIcon,
        Sheet? defaultTmpIcon,
        ISupplySelector<Sprite>? supply_SpriteIcon,
        Sprite? defaultSpriteIcon,
        IString displayAmount,
        ResourceAmountUIView? viewPrefab,
        IBool isValidAmount,
        Action? disposeCallback)
    {
        (TMP_Icon, Sprite_Icon, DisplayAmount, IsValidAmount) = (defaultTmpIcon, defaultSpriteIcon, displayAmount, isValidAmount);
        (_viewPrefab, _disposed) = (viewPrefab, disposeCallback);
        if (supply_TmpIcon != null) _tmpIcon = SimpleSupplyHandler<Sheet>.SupplyNow(supply_TmpIcon, ReceiveTmpIcon);
        if (supply_SpriteIcon != null)
            _spriteIcon = SimpleSupplyHandler<Sprite>.SupplyNow(supply_SpriteIcon, ReceiveSpriteIcon);
    }

    public CallbackList<IResourceAmountUI> OnIconChanged { get; set; } = new();

    public Sheet? TMP_Icon { get; private set; }

    public Sprite? Sprite_Icon { get; private set; }

    public IString DisplayAmount { get; }

    public IBool IsValidAmount { get; }

    public IPresenter? GetPresenter() => _viewPrefab.Exists() ? new DynamicPresenterWithView(_viewPrefab) : null;

    public void Dispose()
    {
        _tmpIcon?.Dispose();
        _spriteIcon?.Dispose();
        _disposed?.Invoke();
    }

    private void ReceiveTmpIcon(Sheet? icon)
    {
        TMP_Icon = icon ?? TMP_Icon;
        OnIconChanged.Invoke(this);
    }

    private void ReceiveSpriteIcon(Sprite? icon)
    {
        Sprite_Icon = icon ?? Sprite_Icon;
        OnIconChanged.Invoke(this);
    }
}
