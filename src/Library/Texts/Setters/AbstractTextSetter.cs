using Engine;
using Varrow;

namespace OstrelExtra;

/// <summary>Writes values into the text beside it, in the words of a template.</summary>
public abstract class AbstractTextSetter : SceneComponent
{
    private readonly LanguageFollower _language = new();
    private object?[]? _values;

    /// <summary>{0}, {1} and so on stand for the values.</summary>
    [field: Authored] public string ReplaceTemplate
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            WriteAnew();
        }
    } = "";

    /// <summary>Puts the values into the template. Without any it is shown as it is.</summary>
    public void Set(params object?[] values)
    {
        _values = values;
        DoSet(values.Length > 0 ? string.Format(Localizer.Numbers, ReplaceTemplate, values) : ReplaceTemplate);
    }

    /// <summary>Shows a text of its own.</summary>
    public void OverrideSet(string s)
    {
        _values = null;
        DoSet(s);
    }

    public abstract void DoSet(string s);

    protected override void OnEnabled() => _language.Follow(this, WriteAnew);

    private void WriteAnew()
    {
        if (_values != null) Set(_values);
    }
}

/// <typeparam name="T">The component that shows the text.</typeparam>
public abstract class AbstractTextSetter<T> : AbstractTextSetter where T : SceneComponent
{
    private T? _text;

    protected T? Text => _text.OrNull() ?? (_text = Get<T>());
}

public sealed class TextSetter : AbstractTextSetter<UiLabel>
{
    public override void DoSet(string s) => Text?.Text = s;
}
