using KZRA.Core.MVC;
using KZRA.Core.Reflection;

namespace GameFrameworkV1;

public sealed class IBoolView : View<IBool>, IValueProvider<bool>
{
    public bool Value => Data?.Value ?? false;

    public bool GetValue() => Value;

    protected override void Follow(IBool data, bool follow)
    {
        if (follow) data.OnValueChanged += OnValueChanged;
        else data.OnValueChanged -= OnValueChanged;
    }

    private void OnValueChanged(IBool changed) => TriggerChanged_Dynamic();
}
