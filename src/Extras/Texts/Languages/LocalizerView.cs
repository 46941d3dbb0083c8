using Engine;

namespace Varrow;

/// <summary>Lets bindings follow the language.</summary>
public sealed class LocalizerView : ADataProvider
{
    public DesignerEvent? changed;

    public Localizer Data => Localizer.Instance;

    protected override void OnEnabled() => this.Listen(Localizer.Instance.Changed, OnLanguageChanged);

    private void OnLanguageChanged()
    {
        TriggerChangedAll();
        changed?.Invoke();
    }
}
