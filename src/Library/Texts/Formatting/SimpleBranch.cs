using Engine;

namespace Varrow;

/// <summary>Writes one of two texts, depending on something that is true or false.</summary>
public sealed class SimpleBranch : SceneComponent
{
    public DataBinder.Member? condition, target;

    [Authored] private string _text = "";
    [Authored] private string _defaultText = "";

    public string Text
    {
        get => _text;
        set
        {
            _text = value;
            Bind();
        }
    }

    /// <summary>The text for false.</summary>
    public string DefaultText
    {
        get => _defaultText;
        set
        {
            _defaultText = value;
            Bind();
        }
    }

    /// <summary>The same for bindings that only say when.</summary>
    public void Bind(object? ignored) => Bind();

    public void Bind()
    {
        if (!Object.IsTemplate) target?.SetValue(condition?.GetValue() is true ? _text : _defaultText);
    }
}
