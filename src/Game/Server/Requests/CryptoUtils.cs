using System.Security.Cryptography;
using System.Text;
using Engine;

/// <summary>The keys that the game and its server share, and what is done with them.</summary>
public static class CryptoUtils
{
    private const string Alphabet = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz-_";
    private const int SessionKeyLength = 16;

    static CryptoUtils() => RunReset.Register(() => (PublicKey, SessionKey) = ("", ""));

    /// <summary>The server's, as XML. It comes with the handshake.</summary>
    public static string PublicKey { get; private set; } = "";

    /// <summary>Made anew at each login; never stored, logged or shown.</summary>
    public static string SessionKey { get; set; } = "";

    public static byte[] SessionKeyBytes => Encoding.UTF8.GetBytes(SessionKey);

    public static void CreateSessionKey() => SessionKey = GenerateRandomString(SessionKeyLength);

    public static string GenerateRandomString(int length) => length > 0
        ? RandomNumberGenerator.GetString(Alphabet, length)
        : throw new ArgumentOutOfRangeException(nameof(length), "Expected nonce to have positive length");

    public static string Base64Encode(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));

    public static string Base64Decode(string text) => Encoding.UTF8.GetString(Convert.FromBase64String(text));

    /// <summary>Tells texts apart; it protects nothing.</summary>
    public static string MD5(string text) =>
        Convert.ToBase64String(System.Security.Cryptography.MD5.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>Signs with the session key.</summary>
    public static string Sign(string message) => Sign(Encoding.UTF8.GetBytes(message));

    /// <summary>Signs with the session key.</summary>
    public static string Sign(ReadOnlySpan<byte> message) => Sign(SessionKeyBytes, message);

    public static string Sign(byte[] key, ReadOnlySpan<byte> message) => Convert.ToBase64String(HMACSHA1.HashData(key, message));

    /// <summary>Takes as long for a wrong signature as for a right one.</summary>
    public static bool IsSignature(string signature, ReadOnlySpan<byte> message) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(signature), Encoding.UTF8.GetBytes(Sign(message)));

    /// <summary>Encrypts a message so that only the server can read it.</summary>
    public static byte[] EncryptRSA(byte[] message) => EncryptRSA(PublicKey, message);

    /// <returns>False if no session key could be sent with it: then the former one stays.</returns>
    public static bool TrySetPublicKey(string key)
    {
        try
        {
            EncryptRSA(key, new byte[SessionKeyLength]);
        }
        catch (Exception exception)
        {
            Logger.ServerLogError(nameof(CryptoUtils), $"The server's key is of no use: {exception.Message}");
            return false;
        }
        PublicKey = key;
        return true;
    }

    private static byte[] EncryptRSA(string key, byte[] message)
    {
        using RSA server = RSA.Create();
        server.FromXmlString(key);
        return server.Encrypt(message, RSAEncryptionPadding.OaepSHA1);
    }
}
