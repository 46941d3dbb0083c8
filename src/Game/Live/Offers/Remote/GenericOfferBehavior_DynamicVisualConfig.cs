using Engine;
using OstrelExtra.Composition;

namespace GenericOffers;

/// <summary>Title and picture come from the network, so that the makers can change them. Until they are there, the offer shows its own.</summary>
public sealed class GenericOfferBehavior_DynamicVisualConfig : GenericOfferBehavior
{
    [Needed] public RemoteLocalizedStringCSO titleStringCSO = null!;
    [Needed] public RemoteSpriteCSO backgroundSpriteCSO = null!;

    /// <summary>What is special about it; empty for what the offer says.</summary>
    public string saleValueStr = "";

    private string? _overridingSaleValue;

    public string Title => titleStringCSO.Value;

    public Sprite? BackgroundSprite => backgroundSpriteCSO.Value;

    public string SaleValueStr => _overridingSaleValue ?? saleValueStr;

    /// <summary>Changes how the offer looks. What is null stays as content says.</summary>
    public void SetOverridingConfig(string? titleUrl, string? backgroundUrl, string? saleValue)
    {
        titleStringCSO.SetOverrideURL(titleUrl);
        backgroundSpriteCSO.SetOverrideURL(backgroundUrl);
        _overridingSaleValue = saleValue;
    }

    public void TriggerDownload()
    {
        titleStringCSO.TriggerDownload();
        backgroundSpriteCSO.TriggerDownload();
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(titleStringCSO, Offer.OnOfferChanged.Invoke);
        Listen(backgroundSpriteCSO, Offer.OnOfferChanged.Invoke);
    }
}
