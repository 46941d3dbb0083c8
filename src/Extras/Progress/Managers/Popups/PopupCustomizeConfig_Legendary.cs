/*
 * Stores the background and colours of a popup as an asset and offers them read-only through the
 * config interface. Colours that are not set stay white.
 */
using Engine;
using KZRA.Supports.AssetSupply;

namespace SupervisorV2.Popups;

public sealed class PopupCustomizeConfig_Legendary : AuthoredAsset, IPopupCustomizeConfig
{
    public SupplySelector<Sprite> popupBGSupply = new();
    public Color titleColor = Color.White, nicknameColor = Color.White, detailPanelBorderColor = Color.White;

    public SupplySelector<Sprite> PopupBGSupply => popupBGSupply;

    public Color TitleColor => titleColor;

    public Color NicknameColor => nicknameColor;

    public Color DetailPanelBorderColor => detailPanelBorderColor;
}
