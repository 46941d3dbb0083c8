using Engine;
using KZRA.Core.MVC;

namespace SupervisorV2.Popups;

/// <summary>The colours of a legendary manager's popup; white for everyone else.</summary>
public sealed class PopupCustomizeConfig_Legendary_View : View<PopupCustomizeConfig_Legendary>
{
    public KZRA.Supports.AssetSupply.SupplySelector<Sprite>? PopupBGSupply => Data?.PopupBGSupply;

    public Color TitleColor => Data?.TitleColor ?? Color.White;

    public Color NicknameColor => Data?.NicknameColor ?? Color.White;

    public Color DetailPanelBorderColor => Data?.DetailPanelBorderColor ?? Color.White;
}
