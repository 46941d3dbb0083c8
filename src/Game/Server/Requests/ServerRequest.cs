using System.Globalization;
using Engine;

namespace Varrow.Server;

/// <summary>The fields of a question to the game's server, in a signed envelope.</summary>
public sealed class ServerRequest(Dictionary<string, object?> data)
{
    /// <summary>The fields as the server gets them.</summary>
    public string Q { get; private set; } = "";

    /// <summary>Proves that they come from the player who is signed in.</summary>
    public string S { get; private set; } = "";

    public Dictionary<string, string> SignedData => new() { ["q"] = Q, ["s"] = S };

    /// <summary>The data, signed with the session key, for a server that does not know it yet.</summary>
    public Dictionary<string, string> SignedDataSession =>
        new(SignedData) { ["sk"] = Convert.ToBase64String(CryptoUtils.EncryptRSA(CryptoUtils.SessionKeyBytes)) };

    public static ServerRequest CreateEmptyRequest() => new([]);

    public ServerRequest Build()
    {
        // Two equal questions differ.
        data["nonce"] = (GameRandom.Value * 100).ToString(CultureInfo.InvariantCulture);
        Q = CryptoUtils.Base64Encode(JsonTree.Write(data));
        S = CryptoUtils.Sign(Q);
        return this;
    }
}
