/*
 * Copies the verdict of a ServerResponse once, at construction, while derived classes read their
 * own paths from the same response in their initialisers.
 */
namespace Varrow.Server;

/// <summary>An answer as the features of the game get it.</summary>
public class ResponseData(ServerResponse response)
{
    public bool IsSuccess { get; } = !response.IsNetworkError && !response.IsError && response.IsSuccess;

    public bool IsError { get; } = response.IsError;

    public bool IsNetworkError { get; } = response.IsNetworkError;

    public string NetworkError { get; } = response.NetworkError;

    public ErrorCode ErrorCode { get; } = response.ErrorCode;

    public string ErrorMessage { get; } = response.ErrorMessage;

    public bool AnyError => IsError || IsNetworkError;

    /// <summary>
    /// Looks in the response at each call, so the response stays referenced for as long as this
    /// object does.
    /// </summary>
    public string GetResponseString(string key, string defaultValue = "") => response.GetString(key, defaultValue);
}
