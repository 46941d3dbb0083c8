using Engine;

namespace Varrow;

/// <summary>
/// Writes texts of the player's language into other components, anew whenever the language changes. Content files write it as a
/// key with <c>~</c> in front.
/// </summary>
public sealed class Localizable : SceneComponent
{
    /// <summary>Lower ones are written first.</summary>
    public int priority;

    public List<Target> targets = [];

    /// <summary>What has to happen before.</summary>
    public List<IPreLocalize>? presLocalizes;

    public interface IPreLocalize
    {
        void OnPreLocalize();
    }

    public void Localize()
    {
        for (int i = 0; i < presLocalizes?.Count; i++) presLocalizes[i].OnPreLocalize();
        foreach (Target target in targets) target.Localize(Object);
    }

    protected override void OnEnabled()
    {
        this.Listen(EventDispatcher.News(EventType.LanguageChanged, priority), Localize);
        Localize();
    }

    public sealed class Target
    {
        [LocaleKey] public string key = "";
        public DataBinder.Member? target;
        public DataConverter converter = new();

        private object? _prevValue;

        internal void Localize(SceneObject owner)
        {
            if (target is not { IsValid: true })
            {
                Logger.Error<Localizable>(owner, $"Target is not valid (key={key}, gameObject={owner.Name})");
                return;
            }
            if (Localizer.Instance.Get(key) is not { } entry)
            {
                Logger.Error<Localizable>(owner, $"No translation (key={key}, gameObject={owner.Name})");
                return;
            }
            object? value = converter.Convert(entry.Value);
            if (value != null && value == _prevValue) return;
            _prevValue = value;
            target.SetValue(value);
        }
    }
}
