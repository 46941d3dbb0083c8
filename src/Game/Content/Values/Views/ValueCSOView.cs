using KZRA.Core.MVC;

namespace OstrelExtra.Composition;

/// <summary>Shows a value that is a content, and follows it.</summary>
public abstract class ValueCSOView<T> : View<T> where T : ValueCSO
{
    protected override void Follow(T data, bool follow)
    {
        if (follow) data.OnValueChanged += OnValueChanged;
        else data.OnValueChanged -= OnValueChanged;
    }

    private void OnValueChanged(ValueCSO value) => TriggerChanged_Dynamic();
}

/// <summary>For any value.</summary>
public sealed class ValueCSOView : ValueCSOView<ValueCSO>;
