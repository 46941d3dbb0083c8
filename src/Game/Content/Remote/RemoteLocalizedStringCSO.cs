using Engine;
using GameFrameworkV1;
using RemoteConfig;

namespace OstrelExtra.Composition;

/// <summary>A text from the network, with its translations.</summary>
public sealed class RemoteLocalizedStringCSO : AComposedStringCSO, IRemoteDownloadTriggerable
{
    /// <summary>The address; <c>$$url$$</c> stands for that of the game's server.</summary>
    [Authored] private string _url = "";

    private readonly RemoteValue<LocalizedJsonBasedString> _texts;

    public RemoteLocalizedStringCSO() => _texts = new(request => new(request.Text), InvokeValueChanged);

    /// <summary>Empty until it is there.</summary>
    public override string Value => _texts.Value?.Value ?? "";

    /// <summary>Holds in place of the written address from the next download on.</summary>
    public void SetOverrideURL(string? url) => _texts.OverridingAddress = url;

    public void TriggerDownload() => _texts.Load(_url);

    protected override void DoStop()
    {
        base.DoStop();
        _texts.Release();
    }
}
