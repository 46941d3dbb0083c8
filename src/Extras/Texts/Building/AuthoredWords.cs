namespace KZRA.Core;

/// <summary>Pieces of texts that authors write: <c>~Key</c> is a text of the player's language.</summary>
internal static class AuthoredWords
{
    public static string? Read(string? written) => written is ['~', .. string key] ? T._(key) : written;
}
