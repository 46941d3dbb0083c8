using KZRA.Core.MVC;

namespace Interactable;

public sealed class IDynamicNumberView : View<IDynamicNumber>
{
    public double Value => Data?.Value ?? 0;

    public float Value_Float => (float)Value;

    /// <summary>Without what stands after the point.</summary>
    public int Value_Int => (int)Value;

    public double Value_Secured => Value;

    protected override void Follow(IDynamicNumber data, bool follow)
    {
        if (follow) data.OnChanged += OnChanged;
        else data.OnChanged -= OnChanged;
    }

    private void OnChanged(IDynamicNumber changed) => TriggerChanged_Dynamic();
}
