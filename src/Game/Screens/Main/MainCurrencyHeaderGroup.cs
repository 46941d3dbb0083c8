using Engine;
using GameFrameworkV1;

/// <summary>The player's money at the top of the screen.</summary>
[DeclaredOnly]
public sealed class MainCurrencyHeaderGroup : SceneComponent
{
    /// <summary>Shows the currency for as long as someone needs it.</summary>
    public static void RegisterNeeder(CurrencyType_2025 currency, object needer) { }

    public static void UnregisterNeeder(CurrencyType_2025 currency, object needer) { }
}
