using Engine;
using KZRA.Supports.AssetSupply;
using OstrelExtra;

namespace GameFrameworkV1;

/// <summary>How a resource looks, and how its amounts are shown. Whoever shows one disposes it afterwards.</summary>
public interface IResourceVisual : IDisposable
{
    IString DisplayName { get; }
    ISupplySelector<Sprite> Supply_Icon { get; }

    /// <summary>Brings the icon into a line of text.</summary>
    ISupplySelector<Sheet> Supply_Icon_Tmp { get; }

    ISupplySelector<Sprite> Supply_BigIcon { get; }
    IResourceVisualResolver LegacyVisualResolver { get; }

    /// <summary>What the player has, for the head of the screen.</summary>
    IResourceAmountUI CreateAmountUI_Header();

    /// <param name="spriteIcon">Beside the text; else within it, as with the others.</param>
    IResourceAmountUI CreateAmountUI_CurrentAmount(bool spriteIcon);

    IResourceAmountUI CreateAmountUI_CustomAmount(INumber customAmount, bool spriteIcon);

    /// <summary>Valid while the player has enough.</summary>
    IResourceAmountUI CreateAmountUI_Spendable(INumber spendAmount, bool spriteIcon);

    /// <param name="compareOp">When the amount is valid; always, if left out.</param>
    IResourceAmountUI CreateAmountUI_WithCapacity(INumber customAmount, INumber capacity, ComparisonOperator? compareOp,
        bool spriteIcon);
}
