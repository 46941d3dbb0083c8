using Engine;
using KZRA.Core.MVC;

namespace GameFrameworkV1;

/// <summary>Shows an amount with its icon, also if that comes late.</summary>
public sealed class ResourceAmountUIView : View<IResourceAmountUI>
{
    /// <summary>Brings the icon into the text.</summary>
    public Sheet? TMP_Icon => Data?.TMP_Icon;

    public Sprite? Sprite_Icon => Data?.Sprite_Icon;

    public IString? DisplayAmount => Data?.DisplayAmount;

    public IBool? IsValidAmount => Data?.IsValidAmount;

    protected override void Follow(IResourceAmountUI data) => Listen(data.OnIconChanged, TriggerChanged_Dynamic);
}
