using Engine;
using Varrow;

/// <summary>Offers one language.</summary>
public sealed class LanguageButton : ADataProvider
{
    [field: Authored] public LanguageCode Language
    {
        get;
        set
        {
            field = value;
            TriggerChangedAll();
        }
    }

    public LocaleResource? LocaleResource => Localizer.Instance.Get(Language);

    /// <summary>The game speaks this language now.</summary>
    public bool Activated => Localizer.Instance.Language == Language;

    public void Activate() => Localizer.Instance.Language = Language;

    protected override void OnEnabled() => this.Listen(Localizer.Instance.Changed, TriggerChangedAll);
}
