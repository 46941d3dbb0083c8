using KZRA.Core.MVC;

namespace OstrelExtra.Composition;

/// <summary>Shows a value that is a content, and follows it.</summary>
public abstract class ValueCSOView<T> : View<T> where T : ValueCSO
{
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

    private void OnValueChanged(ValueCSO value) => TriggerChanged_Dynamic();
}

/// <summary>For any value.</summary>
public sealed class ValueCSOView : ValueCSOView<ValueCSO>;
