using KZRA.Core.MVC;

namespace GameFrameworkV1;

public sealed class INumberView : View<INumber>
{
    public double Value => Data?.Value ?? 0;

    protected override void OnSetup()
    {
        base.OnSetup();
        if (Data != null) Data.OnValueChanged += OnValueChanged;
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        if (Data != null) Data.OnValueChanged -= OnValueChanged;
    }

    private void OnValueChanged(INumber changed) => TriggerChanged_Dynamic();
}
