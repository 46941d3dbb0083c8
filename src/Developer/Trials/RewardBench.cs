using Engine;
using KZRA.Core.MVC;

/// <summary>A till without a game behind it: it pays coins and diamonds, so that one sees how the header takes them.</summary>
public sealed class RewardBench : View<object>
{
    public double Cash { get; private set; } = 12_300;
    public double Diamonds { get; private set; } = 148;

    /// <param name="from">Where the coins come from, such as the button that was pressed.</param>
    public void PayCash(SceneObject from)
    {
        CommonUI.Current?.SpawnFlyingCash(12, MiddleOf(from));
        CountUp(Cash, 860, cash => Cash = cash);
    }

    /// <inheritdoc cref="PayCash"/>
    public void PayDiamonds(SceneObject from)
    {
        CommonUI.Current?.SpawnFlyingGem(6, MiddleOf(from));
        CountUp(Diamonds, 6, diamonds => Diamonds = Math.Round(diamonds));
    }

    public void GiveChests(SceneObject from) =>
        CommonUI.Current?.SpawnFlyingChests([ChestType.Free, ChestType.Golden, ChestType.Free], MiddleOf(from), withAmountTexts: true);

    private static Vector3 MiddleOf(SceneObject button) => button.Transform.PointToWorld(button.UiRect!.Rect.Center);

    /// <summary>While the icons arrive.</summary>
    private void CountUp(double from, double by, Action<double> set) =>
        Tween.Number(from, from + by, 0.5f, set).Delay(0.95f).Link(this).OnMoved(TriggerChangedAll);
}
