using Engine;

namespace Varrow.Server;

/// <summary>The way to the game's server: one method for everything that it can be asked.</summary>
public static partial class Api
{
    public const int API_VERSION = 13;

    /// <summary>In seconds.</summary>
    private const float DefaultTimeout = 5;

    /// <summary>In seconds, for the player's country.</summary>
    private const double FirstWait = 1;

    private const string UnknownCountry = "zz";

    private const string CountryKey = "country";

    private static bool _initializeTriggered;
    private static string? _url;

    static Api() => RunReset.Register(() => (_initializeTriggered, _url, CountryCode) = (false, null, UnknownCountry));

    public static bool Initialized => _url != null;

    public static string URL => _url ?? throw new InvalidOperationException("Api not initialized. Can not get URL");

    public static string URL_Public => URL;

    /// <summary>Where the player is, as two letters.</summary>
    public static string CountryCode { get; private set; } = UnknownCountry;

    /// <summary>Finds out which server is meant for the player's country.</summary>
    public static void Initialize()
    {
        if (_initializeTriggered) return;
        _initializeTriggered = true;
        DoInitialize().Forget();
    }

    private static async Task DoInitialize()
    {
        InitiationTracker.Instance.StartStep(InitiationStep.API);
        GameServerAddresses addresses = GameServerAddresses.Instance;
        CountryCode = await FindCountry();
        Logger.ServerLog(nameof(Api), "CountryCode: {0}", CountryCode);
        _url = CountryCode.Equals("ru", StringComparison.OrdinalIgnoreCase) ? addresses.russian : addresses.general;
        Logger.ServerLog(nameof(Api), "URL: {0}", _url);
        InitiationTracker.Instance.CompleteStep(InitiationStep.API, InitiationStepResult.Success);
    }

    /// <summary>Where the player was at the last start. Who has moved since gets there with the next one.</summary>
    private static async Task<string> FindCountry()
    {
        Task<string?> asking = Ask();
        if (Preferences.GetText(CountryKey) is { Length: > 0 } known) return known;
        return await asking.Within(FirstWait) ? asking.Result ?? UnknownCountry : UnknownCountry;

        static async Task<string?> Ask()
        {
            string? country = await CountryCodeAPIHelper.GetCountryCode();
            if (country != null) Preferences.SetText(CountryKey, country);
            return country;
        }
    }
}
