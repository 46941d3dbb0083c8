namespace GameFrameworkV1;

/// <summary>Common ground of views that write a text somewhere.</summary>
public abstract class AStringWriter : AStringView
{
    /// <summary>With the text at {0}; the text alone if left out.</summary>
    public string format = "";

    protected sealed override void Bind() => Write((format.Length > 0 ? string.Format(format, Data!.Value) : Data!.Value) ?? "");

    protected abstract void Write(string text);
}
