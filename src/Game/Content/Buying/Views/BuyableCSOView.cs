namespace OstrelExtra.Composition;

/// <summary>Lets a button buy something.</summary>
public class BuyableCSOView : ValueCSOView2<BuyableCSO>
{
    public bool Buyable => Data?.Buyable ?? false;

    public void OnBuyPressed() => Data?.Buy();
}
