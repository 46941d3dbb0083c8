using System.Text.Json;
using Engine;

namespace Varrow.Server;

/// <summary>Asks a lookup on the web in which country the player is.</summary>
public static class CountryCodeAPIHelper
{
    /// <summary>In seconds.</summary>
    private const float TimeLimit = 5;

    private sealed record Response(string? status, string? message, string? countryCode);

    /// <summary>Two letters, or null if nobody knows.</summary>
    public static async Task<string?> GetCountryCode()
    {
        GameServerAddresses addresses = GameServerAddresses.Instance;
        try
        {
            using WebRequest request = WebRequest.Get(
                $"{addresses.countryLookup}json/?fields=status,countryCode,message&key={Uri.EscapeDataString(addresses.countryLookupKey)}");
            request.TimeLimit = TimeLimit;
            await request.Send();
            if (request.Result != WebResult.Success) return Fail(request.Error);
            Response? answer = JsonSerializer.Deserialize<Response>(request.Text);
            // It becomes part of every address.
            return answer is { status: "success", countryCode: { Length: 2 } code } && code.All(char.IsAsciiLetter)
                ? code
                : Fail(answer?.message);
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException or UriFormatException)
        {
            return Fail(exception.Message);
        }
    }

    private static string? Fail(string? reason)
    {
        Log.Error($"[CountryCodeAPIHelper] GetCountryCodeFailed: {reason}");
        return null;
    }
}
