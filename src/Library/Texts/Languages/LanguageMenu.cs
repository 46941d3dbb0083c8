using Engine;

namespace Varrow;

/// <summary>Makes a button for each language.</summary>
public sealed class LanguageMenu : SceneComponent
{
    public LanguageButton? tmpl;

    protected override void OnCreated()
    {
        if (!tmpl.Exists()) return;
        if (!tmpl.Object.IsTemplate) tmpl.Object.Active = false;
        foreach (LanguageCode language in Localizer.Instance.SupportedLanguages)
        {
            LanguageButton button = tmpl.Clone(Object);
            button.Object.Active = true;
            button.Language = language;
        }
    }
}
