/*
 * Writes to the bound flag, and does nothing while no data is bound.
 */
using KZRA.Core.MVC;

namespace GameFrameworkV1;

/// <summary>Lets buttons set a flag.</summary>
public sealed class IBoolWithSetView : View<IBoolWithSet>
{
    public void ToggleValue() => Data?.SetValue(!Data.Value);

    public void SetTrue() => Data?.SetValue(true);

    public void SetFalse() => Data?.SetValue(false);
}
