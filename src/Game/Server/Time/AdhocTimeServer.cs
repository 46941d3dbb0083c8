/*
 * Fetches a web page and takes the time from the "t" of its JSON object. GetTimeAsync sends the
 * request and hands the text to Read. A failed request, unreadable JSON or a missing time is
 * logged and ends as InvalidDateTime, so callers check the value instead of catching.
 */
using System.Globalization;
using System.Text.Json;
using Engine;

namespace Varrow;

/// <summary>A page on the web that tells the time.</summary>
public sealed class AdhocTimeServer(string endPoint) : ITimeServer
{
    /// <summary>
    /// Zero ticks is the first day of the year 1, which TimeController turns down as earlier than
    /// 1970.
    /// </summary>
    public static readonly DateTime InvalidDateTime = new(0, DateTimeKind.Utc);

    /// <summary>The player waits for the answer.</summary>
    private const float TimeLimit = 5;

    public string EndPoint => endPoint;

    public string Name => endPoint;

    public async Task<DateTime> GetTimeAsync()
    {
        try
        {
            using WebRequest request = WebRequest.Get(endPoint);
            request.TimeLimit = TimeLimit;
            await request.Send();
            // A server that refuses may still tell the time.
            if (request.Result is WebResult.Success or WebResult.ProtocolError) return Read(request.Text);
            Logger.Error<AdhocTimeServer>("Error: {0}", request.Error);
        }
        catch (Exception exception)
        {
            Logger.Error<AdhocTimeServer>("Error: {0}", exception);
        }
        return InvalidDateTime;
    }

    private static DateTime Read(string answer)
    {
        using JsonDocument json = JsonDocument.Parse(answer);
        // The seconds must come as a string: "86400" gives 2 January 1970, while a bare 86400 is
        // logged as invalid.
        if (json.RootElement.ValueKind != JsonValueKind.Object || !json.RootElement.TryGetProperty("t", out JsonElement time))
            Logger.Error<AdhocTimeServer>("Invalid response");
        else if (time.ValueKind == JsonValueKind.String
            && double.TryParse(time.GetString(), NumberStyles.Float, CultureInfo.InvariantCulture, out double seconds))
            return TimeUtils.SecondsToDateTimeUtc(seconds);
        else Logger.Error<AdhocTimeServer>("Invalid time");
        return InvalidDateTime;
    }
}
