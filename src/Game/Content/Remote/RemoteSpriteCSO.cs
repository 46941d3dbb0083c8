using Engine;
using RemoteConfig;

namespace OstrelExtra.Composition;

/// <summary>A picture from the network.</summary>
public sealed class RemoteSpriteCSO : SpriteCSO, IRemoteDownloadTriggerable
{
    /// <summary>The address; <c>$$url$$</c> stands for that of the game's server.</summary>
    [Authored] private string _url = "";

    private readonly RemoteValue<Sprite> _sprite;

    public RemoteSpriteCSO() => _sprite = new(Read, InvokeValueChanged);

    /// <summary>Null until it is there.</summary>
    public override Sprite? Value => _sprite.Value;

    /// <summary>Holds in place of the written address from the next download on.</summary>
    public void SetOverrideURL(string? url) => _sprite.OverridingAddress = url;

    public void TriggerDownload() => _sprite.Load(_url);

    protected override void DoStop()
    {
        base.DoStop();
        _sprite.Release();
    }

    private static Sprite? Read(WebRequest answer) =>
        Picture.Reader?.Invoke(new MemoryStream(answer.Bytes)) is { } picture ? new Sprite(picture) : null;
}
