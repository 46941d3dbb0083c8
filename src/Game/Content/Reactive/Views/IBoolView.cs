using KZRA.Core.MVC;
using KZRA.Core.Reflection;

namespace GameFrameworkV1;

public sealed class IBoolView : View<IBool>, IValueProvider<bool>
{
    public bool Value => Data?.Value ?? false;

    public bool GetValue() => Value;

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

    private void OnValueChanged(IBool changed) => TriggerChanged_Dynamic();
}
