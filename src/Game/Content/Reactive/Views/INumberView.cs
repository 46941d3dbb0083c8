using KZRA.Core.MVC;

namespace GameFrameworkV1;

public sealed class INumberView : View<INumber>
{
    public double Value => Data?.Value ?? 0;

    protected override void Follow(INumber data, bool follow)
    {
        if (follow) data.OnValueChanged += OnValueChanged;
        else data.OnValueChanged -= OnValueChanged;
    }

    private void OnValueChanged(INumber changed) => TriggerChanged_Dynamic();
}
