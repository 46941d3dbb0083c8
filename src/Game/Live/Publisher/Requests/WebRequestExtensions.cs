using System.Runtime.CompilerServices;
using Engine;
using Selvane.Sdk.Exceptions;

namespace Selvane.Sdk.Extensions;

/// <summary>Lets the publisher's client write <c>await request</c>: it sends the request, and whatever goes wrong is thrown.</summary>
public static class WebRequestExtensions
{
    public static WebRequestOperationAwaiter GetAwaiter(this WebRequest request) => new(request);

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
