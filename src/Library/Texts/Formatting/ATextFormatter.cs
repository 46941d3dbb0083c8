using Engine;

namespace Varrow;

/// <summary>Puts a text together and writes it into another component.</summary>
public abstract class ATextFormatter : SceneComponent
{
    public DataBinder.Member? target;

    public abstract string Text { get; }

    public void TriggerChanged() => Format();

    /// <summary>Formats when a binding says so, whatever it hands over.</summary>
    public void Format(object? ignored) => Format();

    public virtual void Format() => Write(Text);

    /// <summary>For the properties that the text is made of.</summary>
    protected void Change<T>(ref T part, T value)
    {
        part = value;
        Format();
    }

    protected void Write(string text)
    {
        // Content that is being read may have no target yet.
        if (Object.IsTemplate) return;
        if (target is { IsValid: true }) target.SetValue(text);
        else Logger.Error<Formatter>(Object, "Target is not valid (gameObject={0})", Name);
    }
}
