using Engine;
using OstrelExtra.Composition;
using Qxv.AssetManager;
using Varrow;

/// <summary>A bubble whose words never change.</summary>
public sealed class InfoPanelCSO_Constant : AInfoPanelCSO
{
    [LocaleKey] public string title = "", desc = "";
    public Vector2 uiDeltaSize = new(600, 200);

    public override string Title => T._(title);

    public override string Desc => T._(desc);

    public override Vector2 UIDeltaSize => uiDeltaSize;
}

/// <summary>The little pictures that a text can hold.</summary>
public sealed class TMP_SpriteAssetProviderCSO : ComposedSO
{
    public AssetSelector spriteAsset = new();

    public Sheet? SpriteAsset => AssetSelector.UseValue<Sheet>(spriteAsset);
}

public sealed class TMP_SpriteAssetProviderCSOView : ComposedSOView<TMP_SpriteAssetProviderCSO>
{
    public Sheet? SpriteAsset => Data?.SpriteAsset;
}
