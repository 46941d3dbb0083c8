using Engine;

namespace Varrow;

/// <summary>
/// Has a component write its texts anew for another language: at once, or if it is hidden then, when it is shown again. Where the language stays the
/// same, showing it costs nothing.
/// </summary>
public sealed class LanguageFollower
{
    private int _seen = Localizer.Changes;

    /// <summary>To be called when the component is enabled; it ends when that is disabled.</summary>
    public void Follow(SceneComponent component, Action write)
    {
        component.Listen(EventDispatcher.News(EventType.LanguageChanged), Write);
        if (_seen != Localizer.Changes) Write();

        void Write()
        {
            _seen = Localizer.Changes;
            write();
        }
    }
}
