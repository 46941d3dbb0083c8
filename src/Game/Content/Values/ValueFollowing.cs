using Engine;

namespace OstrelExtra.Composition;

public static class ValueFollowing
{
    /// <summary>Listens to a value or stops it. A listener is there only once; without a value nothing happens.</summary>
    public static void Follow(this ValueCSO? value, Action<ValueCSO> listener, bool follow = true)
    {
        if (!value.Exists()) return;
        value.OnValueChanged -= listener;
        if (follow) value.OnValueChanged += listener;
    }
}
