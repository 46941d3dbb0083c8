using System.Runtime.CompilerServices;
using System.Text.Json;
using Engine;
using Selvane.Sdk.Exceptions;

namespace Selvane.Sdk.Extensions;

/// <summary>Lets the publisher's client write <c>await request</c>: it sends the request, and whatever goes wrong is thrown.</summary>
public static class WebRequestExtensions
{
    public static WebRequestOperationAwaiter GetAwaiter(this WebRequest request) => new(request);

    /// <summary>Whether an answer came. What went wrong stands in the log.</summary>
    public static async Task<bool> IsAnswered(this WebRequest request)
    {
        try
        {
            await request;
            return true;
        }
        catch (Exception exception) when (exception is TimeoutException or WebRequestException or WebRequestNotAuthorizedException)
        {
            return false;
        }
    }

    /// <returns>Null without an answer, and for one that is something else.</returns>
    public static async Task<T?> Ask<T>(this WebRequest request) where T : class
    {
        if (!await request.IsAnswered()) return null;
        try
        {
            return JsonSerializer.Deserialize<T>(request.Bytes);
        }
        catch (JsonException)
        {
            Logger.LogWarning($"An answer can't be read: {request.Bytes.Length} bytes");
            return null;
        }
    }

    public readonly struct WebRequestOperationAwaiter(WebRequest request) : ICriticalNotifyCompletion
    {
        private readonly TaskAwaiter _sending = request.Send().GetAwaiter();

        public bool IsCompleted => _sending.IsCompleted;

        public void OnCompleted(Action continuation) => _sending.OnCompleted(continuation);

        public void UnsafeOnCompleted(Action continuation) => _sending.UnsafeOnCompleted(continuation);

        /// <exception cref="WebRequestNotAuthorizedException">The publisher doesn't know this game.</exception>
        /// <exception cref="TimeoutException">There was no answer in time.</exception>
        /// <exception cref="WebRequestException">Anything else.</exception>
        public WebRequest GetResult()
        {
            _sending.GetResult();
            if (request.Result == WebResult.Success) return request;
            // Addresses can hold ids, so the log does without them.
            Logger.LogWarning($"A request failed: {request.Result} {request.Status}");
            if (request.Status == 401) throw new WebRequestNotAuthorizedException();
            if (request.Result == WebResult.ConnectionError && request.Error.Contains("timeout", StringComparison.OrdinalIgnoreCase))
                throw new TimeoutException("Request timeout.");
            throw new WebRequestException(request);
        }
    }
}
