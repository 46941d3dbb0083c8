using Engine;

namespace Varrow;

/// <summary>Writes one of two texts, depending on something that is true or false.</summary>
public sealed class SimpleBranch : SceneComponent
{
    public DataBinder.Member? condition, target;

    [field: Authored] public string Text
    {
        get;
        set
        {
            field = value;
            Bind();
        }
    } = "";

    /// <summary>The text for false.</summary>
    [field: Authored] public string DefaultText
    {
        get;
        set
        {
            field = value;
            Bind();
        }
    } = "";

    /// <summary>Binds when a binding says so, whatever it hands over.</summary>
    public void Bind(object? ignored) => Bind();

    public void Bind()
    {
        if (!Object.IsTemplate) target?.SetValue(condition?.GetValue() is true ? Text : DefaultText);
    }
}
