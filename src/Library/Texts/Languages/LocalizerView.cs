using Engine;

namespace Varrow;

/// <summary>Lets bindings follow the language.</summary>
public sealed class LocalizerView : ADataProvider
{
    public DesignerEvent? changed;

    public Localizer Data => Localizer.Instance;

    protected override void OnEnabled() => Localizer.Instance.Changed += OnLanguageChanged;

    protected override void OnDisabled() => Localizer.Instance.Changed -= OnLanguageChanged;

    private void OnLanguageChanged(LanguageCode language)
    {
        TriggerChangedAll();
        changed?.Invoke();
    }
}
