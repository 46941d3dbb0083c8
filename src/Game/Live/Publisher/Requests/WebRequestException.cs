using Engine;

namespace Selvane.Sdk.Exceptions;

/// <summary>The publisher could not be reached, or refused.</summary>
public sealed class WebRequestException(WebRequest request)
    : Exception(request.Status == 0 ? request.Error : request.Error + Environment.NewLine + request.Text)
{
    public WebRequest Request => request;

    public string Error => request.Error;

    /// <summary>What the publisher said; null without an answer.</summary>
    public string? Text => request.Status == 0 ? null : request.Text;

    public long ResponseCode => request.Status;
}

/// <summary>The publisher doesn't take the token.</summary>
public sealed class WebRequestNotAuthorizedException : Exception;
