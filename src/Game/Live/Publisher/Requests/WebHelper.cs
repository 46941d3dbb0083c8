using Engine;

namespace Selvane.Sdk;

/// <summary>Writes questions to the publisher as he wants them.</summary>
/// <param name="address">Below it lies whatever is asked for.</param>
/// <param name="proxy">Stands in for it, if there is one.</param>
public sealed class WebHelper(AppKnowledge knowledge, string address, string? proxy = null)
{
    public const string UserAgent = "SelvaneSDK_1.1.4b";

    /// <summary>In seconds.</summary>
    private const float PostTimeLimit = 2, GetTimeLimit = 10;

    /// <summary>In bytes: no answer needs more.</summary>
    private const long SizeLimit = 10_000_000;

    public bool UseProxy { get; set; }

    private Uri Address => new(UseProxy && proxy != null ? proxy : address);

    public WebRequest CreatePostRequest(string target, byte[] json) =>
        Prepare(WebRequest.Post(new Uri(Address, target).AbsoluteUri, json, "application/json; charset=UTF-8"), PostTimeLimit);

    public WebRequest CreateGetRequest(string target, EventData? query = null) =>
        Prepare(WebRequest.Get(new Uri(Address, target + query?.ToGetQuery()).AbsoluteUri), GetTimeLimit);

    private WebRequest Prepare(WebRequest request, float timeLimit)
    {
        (request.TimeLimit, request.SizeLimit) = (timeLimit, SizeLimit);
        request.SetHeader("token", new Token(knowledge.SDKSettings.ApplicationSecretProd, useDate: false).ToString());
        request.SetHeader("sdk_version", UserAgent);
        request.SetHeader("user-agent", UserAgent);
        return request;
    }
}
