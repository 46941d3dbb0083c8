using KZRA.Core.MVC;

namespace Varrow;

/// <summary>One thing that a product brings, in a place of a <see cref="ProductView"/> for things of its kind.</summary>
public sealed class ProductBonusView : View<Inventory.Bonus>
{
    public Inventory.BonusType bonusType;

    /// <summary>The manager whose cards they are.</summary>
    public Supervisor? Sup => Data?.data as Supervisor;

    /// <summary>The plan whose pieces they are.</summary>
    public Blueprint? Blueprint => Data?.data as Blueprint;

    public int Amount => Data?.AmountInt ?? 0;

    public void ShowSupervisorPopup() => Sup?.DisplayModule.OpenSupervisorPopup_Preview(PopupCanvasType.Default);
}
