using Engine;
using KZRA.Core;

/// <summary>An amount that a developer types: to be set, added or taken away.</summary>
public sealed class DebugPanel_AmountHelperTool : SceneComponent
{
    [Needed] public UiInput amountInput = null!;

    public DesignerEvent<double> setAction = new();

    /// <summary>Hands over the amount and whether it is added. It is never turned into a negative one.</summary>
    public DesignerEvent<double, bool> shiftAction = new();

    /// <summary>Plain, such as 1500 or 1.5e3, or as the game writes it: 1.5k. What can't be read is 0.</summary>
    public double ReadInputAmount() => NumberUtils.TryParse(amountInput.Text, out double amount) && double.IsFinite(amount) ? amount : 0;

    public void SetFromInput() => DoSet(ReadInputAmount());

    public void DoSet(double amount) => setAction.Invoke(amount);

    public void ShiftFromInput(bool add) => shiftAction.Invoke(ReadInputAmount(), add);
}
