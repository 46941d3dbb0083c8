using KZRA.Core.MVC;

namespace OstrelExtra.Composition;

/// <summary>Shows a value that is a content, and follows it.</summary>
public abstract class ValueCSOView<T> : View<T> where T : ValueCSO
{
    protected override void Follow(T data, bool follow)
    {
        data.Follow(TriggerChanged_Dynamic, follow);
    }
}

/// <summary>For any value.</summary>
public sealed class ValueCSOView : ValueCSOView<ValueCSO>;
