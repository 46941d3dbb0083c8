using Engine;

namespace Varrow;

/// <summary>Writes another value for some languages: a smaller size where words are long.</summary>
public sealed class LocalizableModifier : SceneComponent
{
    public bool applyOnEnable = true;
    public DataBinder.Member? target;
    public BindingData? defaultValue;
    public Modifier[] modifiers = [];

    public void Apply(LanguageCode language)
    {
        BindingData? value = Array.Find(modifiers, modifier => modifier.language == language)?.value ?? defaultValue;
        target?.SetValue(value?.Value);
    }

    protected override void OnEnabled()
    {
        this.Listen(Localizer.Instance.Changed, Apply);
        if (applyOnEnable) Apply(Localizer.Instance.Language);
    }

    public sealed class Modifier
    {
        public LanguageCode language;
        public BindingData? value;
    }
}
