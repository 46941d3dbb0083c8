using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;

/// <summary>One currency of the world in which the player is, in the header.</summary>
public sealed class CurrencyHeaderItem : SceneComponent
{
    public CurrencyType_2025 currency;

    /// <summary>Shows the amount as the currency itself wants it. Left out, the item has something of its own.</summary>
    public IView? spawnerView;

    private IResourceAmountUI? _amount;

    /// <summary>Null if the world does not have it.</summary>
    public ICurrency? Currency { get; private set; }

    internal bool IsUsable => GameplayVariables.Instance.GetActiveWorld() is { } world && Currency?.IsUsableIn(world) == true;

    public void Setup()
    {
        Currency = GameplayVariables.Instance.GetActiveWorld()?.ContentReferencing?.GetCurrency(currency);
        if (!spawnerView.Exists() || Currency?.ResourceVisual is not { } visual) return;
        _amount = visual.CreateAmountUI_Header();
        spawnerView.SetupGeneric(_amount);
    }

    public void TearDown()
    {
        spawnerView.OrNull()?.TearDown();
        _amount?.Dispose();
        _amount = null;
    }
}
