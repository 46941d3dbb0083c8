using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Engine;
using Selvane.Sdk.Extensions;

namespace Selvane.Sdk;

/// <summary>Gets what the makers have set from afar, and keeps it for the next start.</summary>
internal sealed class ConfigLoader(SelvaneSdkRoot root)
{
    private sealed record ConfigInfoResponse(string? layer);

    /// <summary>How often each address is asked again.</summary>
    private const int ReconnectTries = 2;

    /// <summary>In seconds.</summary>
    private const double FirstWait = 1, LongestAttributionWait = 30;

    /// <summary>The publisher says so where nothing has changed.</summary>
    private const string Reuse = "reuse_current_config";

    private readonly string _path = Path.Combine(Files.Persistent, "config_save.txt");

    private string? _saved;
    private bool _isOffline, _isRequesting;

    /// <summary>The one in effect; null before the first.</summary>
    public string? Config { get; private set; }

    public string DefaultConfig { get; private set; } = "";

    private AppKnowledge Knowledge => root.AppKnowledge;

    /// <summary>What was saved takes effect at once. Without it the game waits for an answer, but not for long.</summary>
    public async Task Setup(string defaultConfig, bool offline)
    {
        (DefaultConfig, _isOffline) = (defaultConfig, offline);
        _saved = Files.Read(_path, Encoding.UTF8.GetString);
        if (_saved != null && Take(_saved, ConfigLoadType.Saved)) return;
        _saved = null;
        if (offline || !await MainThread.Until(() => Config != null, FirstWait)) Take(defaultConfig, ConfigLoadType.Default);
    }

    /// <summary>Asks for the configuration. It takes effect if it differs from the present one.</summary>
    public async Task RequestConfig()
    {
        if (_isOffline || _isRequesting) return;
        _isRequesting = true;
        try
        {
            EventData question = await GetQuestion();
            root.LoadTimeTracker.TrackConfigRequest();
            foreach (string address in Knowledge.Endpoints.ConfigUris)
                for (int tries = 0; tries <= ReconnectTries; tries++)
                    if (await Request(address, question)) return;
        }
        finally
        {
            _isRequesting = false;
        }
    }

    /// <summary>Before the player has accepted the terms, nothing is told of them.</summary>
    private async Task<EventData> GetQuestion()
    {
        if (!AppKnowledge.MaySend) return root.EventFactory.GetAnonymousConfigEvent();
        // Some configurations depend on where the player came from.
        if (root.Info == null && await GetLayer() != "device") await MainThread.Until(() => root.Info != null, LongestAttributionWait);
        return root.EventFactory.GetConfigEvent(root.Info);
    }

    private async Task<string?> GetLayer()
    {
        if (AppKnowledge.PlayerId == null || await AddressSelector.SelectAddress(Knowledge.Endpoints.ConfigUris) is not { } address) return null;
        root.LoadTimeTracker.TrackConfigInfoRequest();
        using WebRequest request = new WebHelper(Knowledge, address)
            .CreateGetRequest(Knowledge.NodeId == null ? "/config_info" : $"/node/{Knowledge.NodePath}/config_info", root.EventFactory.GetConfigInfoEvent());
        string? layer = (await request.Ask<ConfigInfoResponse>())?.layer;
        if (layer != null) root.LoadTimeTracker.TrackConfigInfoReceived();
        return layer;
    }

    private async Task<bool> Request(string address, EventData question)
    {
        using WebRequest request = new WebHelper(Knowledge, address).CreateGetRequest($"node/{Knowledge.NodePath}/config", question);
        if (_saved != null) request.SetHeader("CacheTag", Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(_saved))));
        if (!await request.IsAnswered()) return false;
        string text = request.Text;
        bool isReused = text.Contains(Reuse, StringComparison.Ordinal);
        if (isReused ? _saved == null : !Take(text, ConfigLoadType.Downloaded)) return false;
        root.LoadTimeTracker.TrackConfigReceived();
        if (isReused) Knowledge.ConfigLoadType = ConfigLoadType.Reuse;
        else Save(text);
        return true;
    }

    /// <returns>False if nobody can read it. Then it must not be kept: it would come back at every start.</returns>
    private bool Take(string text, ConfigLoadType type)
    {
        if (text != Config)
        {
            try
            {
                root.OnConfigLoaded?.Invoke(text, type);
            }
            catch (JsonException)
            {
                Logger.LogError($"A configuration can't be read: {type}");
                return false;
            }
            Config = text;
        }
        Knowledge.ConfigLoadType = type;
        return true;
    }

    private void Save(string text)
    {
        if (text == _saved) return;
        _saved = text;
        Files.WriteInBackground(() => Files.Write(_path, Encoding.UTF8.GetBytes(text)));
    }
}
