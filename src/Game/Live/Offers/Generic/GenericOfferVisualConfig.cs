using Engine;
using GameFrameworkV1;

namespace GenericOffers;

/// <summary>Gives an offer a look of its own. What it leaves out is as with all others.</summary>
public sealed class GenericOfferVisualConfig : AssetContentSaveless
{
    /// <summary>The template of its card among other offers.</summary>
    public SceneObject? bannerPrefab;

    /// <summary>The template of the popup that sells it.</summary>
    public BundleOfferPopup? popupPrefab;

    public Sprite? popUpMainImage, bannerBg, headerImg, buttonIcon;
}
