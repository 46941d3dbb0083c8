using System.Text;
using System.Text.Json;
using Engine;

namespace Varrow.Server;

/// <summary>What the game's server answered: an object whose "r" holds the result or whose "e" says why there is none.</summary>
public partial class ServerResponse
{
    private Dictionary<string, object?> _data = [];

    public int ResponseCode { get; private set; }

    /// <summary>True if there was no answer, or something else came in its place.</summary>
    public bool IsNetworkError { get; private set; }

    public string NetworkError { get; private set; } = "";

    /// <summary>The answer's signature is right, or nobody had to sign.</summary>
    public bool ValidSignature { get; protected set; } = true;

    public bool IsError => _data.ContainsKey("e");

    public ErrorCode ErrorCode => (ErrorCode)(IsError ? GetInt("e/code") : 0);

    /// <summary>The player has to sign in again.</summary>
    public bool IsSessionOver => ErrorCode is ErrorCode.ErrorSessionExpired or ErrorCode.ErrorSessionNotFound or ErrorCode.ErrorSessionKeyNotFound;

    public string ErrorMessage => GetString("e/msg");

    public bool IsSuccess => Contains("r/success") && GetInt("r/success") > 0;

    /// <summary>The answer was no object.</summary>
    public bool ParseError => _data.Count == 0;

    public bool HasResponse => !IsNetworkError && !ParseError && ResponseCode == 200;

    public string AnyError => IsNetworkError ? NetworkError : ErrorMessage;

    /// <summary>What callers get whose question was never sent.</summary>
    public static T NetworkErrorResponse<T>() where T : ServerResponse, new() => new() { IsNetworkError = true };

    /// <summary>Takes an answer that came by another way.</summary>
    public static T Parse<T>(string body) where T : ServerResponse, new()
    {
        T response = new() { ResponseCode = 200 };
        response.ReadBody(body);
        return response;
    }

    internal virtual void Read(WebRequest request)
    {
        ResponseCode = request.Status;
        if (request.Status == 0)
        {
            (IsNetworkError, NetworkError) = (true, request.Error);
            return;
        }
        // A backup comes as it is, and its signature in a header.
        if (request.Header("Signature") == null) ReadBody(Encoding.UTF8.GetString(request.Bytes));
    }

    private void ReadBody(string body)
    {
        try
        {
            if (body != "") _data = JsonTree.ReadObject(body) ?? [];
        }
        catch (JsonException exception)
        {
            Logger.ServerLogError<ServerResponse>(exception.Message);
            Logger.ServerLogError<ServerResponse>("Body failed to parse:\n" + body);
        }
        if (_data.ContainsKey("signed")) OpenSigned();
        // The page of a hotel or of a broken server is none: whoever waits for an answer asks again.
        if (IsError || ValidSignature && _data.GetValueOrDefault("r") is Dictionary<string, object?>) return;
        (IsNetworkError, NetworkError, _data) = (true, "This is no answer of the server.", []);
    }

    /// <summary>A result that anyone else could have written counts as none.</summary>
    private void OpenSigned()
    {
        object? result = _data.GetValueOrDefault("r");
        _data["r"] = null;
        ValidSignature = result is string text && CryptoUtils.IsSignature(GetString("s"), Encoding.UTF8.GetBytes(text));
        if (!ValidSignature) return;
        try
        {
            _data["r"] = JsonTree.ReadObject(CryptoUtils.Base64Decode((string)result!));
        }
        catch (Exception exception) when (exception is FormatException or JsonException)
        {
            Logger.ServerLogError<ServerResponse>("Parse error: {0}", exception.Message);
        }
    }
}
