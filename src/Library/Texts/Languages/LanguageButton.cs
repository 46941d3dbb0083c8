using Engine;
using Varrow;

/// <summary>Offers one language.</summary>
public sealed class LanguageButton : ADataProvider
{
    [Authored] private LanguageCode _language;

    public LanguageCode Language
    {
        get => _language;
        set
        {
            _language = value;
            TriggerChangedAll();
        }
    }

    public LocaleResource? LocaleResource => Localizer.Instance.Get(_language);

    /// <summary>The game speaks this language now.</summary>
    public bool Activated => Localizer.Instance.Language == _language;

    public void Activate() => Localizer.Instance.Language = _language;

    protected override void OnEnabled() => this.Listen(Localizer.Instance.Changed, TriggerChangedAll);
}
