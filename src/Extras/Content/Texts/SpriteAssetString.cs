using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace Brackwen;

/// <summary>A text and the sheet with the little pictures in it, which can come later.</summary>
public sealed class SpriteAssetString : IDisposable
{
    private readonly bool _disposeString;
    private readonly SimpleSupplyHandler<Sheet>? _handle;

    /// <param name="spriteAsset">Left out for a text without pictures.</param>
    /// <param name="disposeString">The text was made for this alone.</param>
    public SpriteAssetString(ISupplySelector<Sheet>? spriteAsset, IString text, bool disposeString)
    {
        (String, _disposeString) = (text, disposeString);
        if (spriteAsset != null) _handle = SimpleSupplyHandler<Sheet>.SupplyNow(spriteAsset, OnSupplied);
    }

    public CallbackList<SpriteAssetString> OnSpriteAssetChanged { get; set; } = new();

    public IString String { get; }

    public Sheet? SpriteAsset { get; private set; }

    public void Dispose()
    {
        _handle?.Dispose();
        if (_disposeString) (String as IDisposable)?.Dispose();
    }

    private void OnSupplied(Sheet? sheet)
    {
        SpriteAsset = sheet;
        OnSpriteAssetChanged.Invoke(this);
    }
}

/// <summary>Shows a text with little pictures.</summary>
public sealed class SpriteAssetStringView : View<SpriteAssetString>
{
    public Sheet? SpriteAsset => Data?.SpriteAsset;

    public IString? String => Data?.String;

    protected override void Follow(SpriteAssetString data) => Listen(data.OnSpriteAssetChanged, TriggerChanged_Dynamic);
}
