using Engine;
using KZRA.Core.CallbackLists;

namespace Varrow;

/// <summary>The languages that the game speaks, and the one that it speaks now. What a language lacks is said in English.</summary>
public sealed class Localizer : AuthoredAsset
{
    private const string AssetName = "localizer";
    private const string LanguagePrefKey = "__current_language__";

    /// <summary>Whether the language that was spoken last is spoken again at the next start.</summary>
    public bool persistSetting = true;

    public LocaleResource[] resources = [];

    [RunState] private static Localizer? _instance;

    private LanguageCode _language;

    public CallbackList<LanguageCode> Changed { get; set; } = new();

    public static Localizer Instance
    {
        get
        {
            if (_instance != null) return _instance;
            _instance = Assets.Find<Localizer>(AssetName) ?? throw new InvalidOperationException("The content folder has no localizer.");
            _instance.Init();
            return _instance;
        }
    }

    /// <summary>How numbers are written that players read. All others are written the same everywhere.</summary>
    public static IFormatProvider? Numbers => _instance?.Current.Numbers;

    /// <summary>How often all texts had to be written anew. Whoever was hidden meanwhile sees by it that they missed that.</summary>
    [field: RunState] public static int Changes { get; private set; }

    public LocaleResource Default { get; private set; } = null!;
    public LocaleResource Current { get; private set; } = null!;

    public IEnumerable<LanguageCode> SupportedLanguages => resources.Select(resource => resource.language);

    /// <summary>Setting it writes all texts anew, also when it stays the same.</summary>
    public LanguageCode Language
    {
        get => _language;
        set
        {
            if (Get(value) is not { } resource)
            {
                Logger.Error<Localizer>("Language {0} not supported", value);
                return;
            }
            Current = resource;
            Preferences.SetInt(LanguagePrefKey, (int)value);
            _language = value;
            Screen.IsMirrored = value is LanguageCode.Arabic or LanguageCode.Hebrew;
            Changes++;
            EventDispatcher.Instance.Dispatch(EventType.LanguageChanged, null);
            Changed.Invoke(value);
            DataBinder.BindShown();
        }
    }

    /// <summary>Chooses the language, so that no later text has to wait for it.</summary>
    public static void Initialize() => _ = Instance;

    /// <summary>The keys of all texts, without choosing a language; null if the texts can't be read.</summary>
    internal static IReadOnlyCollection<string>? FindKeys() => Assets.Find<Localizer>(AssetName)?.Get(LanguageCode.English)?.Keys;

    public bool Supported(LanguageCode language) => Get(language) != null;

    public LocaleResource? Get(LanguageCode language) => Array.Find(resources, resource => resource.language == language);

    /// <summary>In the language that is spoken now, else in English.</summary>
    public LocaleEntry? Get(string key) => Current.Get(key) ?? Default.Get(key);

    private void Init()
    {
        _language = LanguageCode.English;
        Default = Current = Get(LanguageCode.English) ?? throw new InvalidOperationException($"{this} has no English texts.");
        LanguageCode device = LanguageCodes.OfDevice;
        bool isKnown = persistSetting && Preferences.Has(LanguagePrefKey);
        LanguageCode wanted = isKnown ? (LanguageCode)Preferences.GetInt(LanguagePrefKey) : device;
        if (!Supported(wanted)) wanted = Supported(device) ? device : LanguageCode.English;
        Language = wanted;
    }
}
