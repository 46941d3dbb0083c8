using Engine;

namespace Varrow.Server;

/// <summary>Brings the server's public key.</summary>
public sealed class HandshakeResponse : ServerResponse
{
    public string PublicKey => GetString("r/public_key");

    internal override void Read(WebRequest request)
    {
        base.Read(request);
        if (PublicKey == "") return;
        CryptoUtils.PublicKey = PublicKey;
        Logger.ServerLog<HandshakeResponse>(PublicKey);
    }
}
