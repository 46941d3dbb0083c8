using Engine;
using Game.Tests.Factory;
using OstrelExtra.Composition;
using Shop;
using Varrow;
namespace Game.Tests.Progress;
public sealed class TmpTests
{
    [Fact]
    public void X()
    {
        using WholeGame game = new(scene: "yard");
        for (int i = 0; i < 20; i++) game.Frame();
        var v = Scenes.FindComponent<ShopManagerCSOView_OpenPopup>();
        var n = v!.Get<NotiCSOView>();
        throw new Exception($"{v.Data} noti {v.Noti} {v.Noti?.HasNoti} view {n} {n?.Data} {n?.HasNoti}" + string.Join("|", v.Object.Transform.Children.Select(c => c.Object.Name + c.Object.Active)));
    }
}
