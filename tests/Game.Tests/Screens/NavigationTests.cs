using Game.Tests.Factory;
using KZRA.Supports.Redirecting;
using OstrelExtra.UI;
using Varrow;

namespace Game.Tests.Screens;

/// <summary>Features send the player somewhere, in the game as players have it.</summary>
public sealed class NavigationTests
{
    private static RedirectRegistry Ways => RedirectRegistryAssetContent.Instance!.Registry!;

    private static Popup? Open => PopupController.Instance!.Container!.Current;

    [Fact]
    public void One_request_leads_through_popups_tabs_and_sheets_and_none_blocks_the_next()
    {
        using WholeGame game = new(earns: true);
        Ways.Request(new RedirectTarget_OpenPopupAndSwitchTab(typeof(MultiSupervisorsPopup), "Sales"));
        Assert.True(Ways.IsHandling);
        game.Until(static () => !Ways.IsHandling);
        Assert.Equal((true, "Sales"), (Open is MultiSupervisorsPopup, Open!.Object.GetAllInChildren<UITabGroup>()[0].SelectedTabID));

        ISheetData sheet = WholeGame.Main.ContentReferencing!.MachineSystem!.AllMachines[0].DisplayModule.DisplayUI.MachineSheetData;
        Ways.Request(new RedirectTarget_OpenSheet(sheet));
        game.Until(static () => !Ways.IsHandling);
        Assert.Equal((null, sheet), (Open, SheetController.Instance!.CurrentSheet!.Data));

        // Nothing has such a tab.
        Ways.Request(new RedirectTarget_OpenPopupAndSwitchTab(typeof(MultiSupervisorsPopup), "Cellar"));
        Ways.Request(new RedirectTarget_OpenPopupOnly(typeof(SettingsPopup)));
        game.Until(static () => Open is SettingsPopup);
        game.Until(static () => !Ways.IsHandling);
    }
}
