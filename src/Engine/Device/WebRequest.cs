using System.Net;
using System.Net.Http.Headers;
using System.Text;

namespace Engine;

public enum WebResult
{
    /// <summary>No answer yet.</summary>
    Running,
    Success,
    /// <summary>No answer, or a broken one, or the time was up: then <see cref="WebRequest.Error"/> speaks of a timeout.</summary>
    ConnectionError,
    /// <summary>The server answered that it can't or won't.</summary>
    ProtocolError,
    /// <summary>The answer came, but can't be read.</summary>
    DataError,
}

/// <summary>
/// One question to a server, asked on the main thread. The answer comes there too, in the next frame at the earliest.
/// Dispose it after use.
/// </summary>
public sealed class WebRequest : IDisposable
{
    /// <summary>Whoever is sent on more often is led in a circle.</summary>
    private const int MostRedirects = 10;

    private static readonly HttpClient Network = Connect(new SocketsHttpHandler
    {
        UseCookies = false, AutomaticDecompression = DecompressionMethods.All, AllowAutoRedirect = false,
    });

    /// <summary>Beside the frame, questions are put one after another. There a server within the process works out its answers.</summary>
    private static readonly TaskFactory Beside = new(new ConcurrentExclusiveSchedulerPair().ExclusiveScheduler);

    private static HttpMessageHandler? _server;
    private static HttpClient _client = Network;
    private static Task _lastQuestion = Task.CompletedTask;

    private readonly HttpRequestMessage _question;
    private readonly CancellationTokenSource _stop = new();
    private HttpResponseMessage? _answer;

    static WebRequest() => RunReset.Register(() => Server = null);

    private WebRequest(HttpMethod method, string address, HttpContent? body = null) =>
        _question = new(method, new Uri(address, UriKind.RelativeOrAbsolute)) { Content = body };

    /// <summary>Answers in place of the network, as a server within the process does. It holds for one run.</summary>
    public static HttpMessageHandler? Server
    {
        get => _server;
        set
        {
            _server = value;
            _client = value == null ? Network : Connect(value);
        }
    }

    public static WebRequest Get(string address) => new(HttpMethod.Get, address);

    /// <summary>Asks for the headers alone.</summary>
    public static WebRequest Head(string address) => new(HttpMethod.Head, address);

    public static WebRequest Post(string address, byte[] body, string contentType) =>
        new(HttpMethod.Post, address, new ByteArrayContent(body) { Headers = { ContentType = MediaTypeHeaderValue.Parse(contentType) } });

    public static WebRequest Post(string address, IEnumerable<KeyValuePair<string, string>> form) =>
        Post(address, new FormUrlEncodedContent(form));

    public static WebRequest Post(string address, HttpContent body) => new(HttpMethod.Post, address, body);

    /// <summary>In seconds of the frames' real time; 0 waits for ever.</summary>
    public float TimeLimit { get; set; }

    /// <summary>In bytes; a longer answer counts as none.</summary>
    public long SizeLimit { get; set; } = int.MaxValue;

    /// <summary>Says in a log which question it was.</summary>
    public string Description => $"{_question.Method} {_question.RequestUri!.AbsolutePath}";

    public bool IsDone => Result != WebResult.Running;

    public WebResult Result { get; private set; }

    /// <summary>What went wrong; empty if nothing did.</summary>
    public string Error { get; private set; } = "";

    // What the server said, also if it refused.

    /// <summary>The answer's number, such as 200 or 404; 0 without an answer.</summary>
    public int Status => (int)(_answer?.StatusCode ?? 0);

    public byte[] Bytes { get; private set; } = [];

    public string Text => Encoding.UTF8.GetString(Bytes);

    /// <summary>A header of the answer, or null.</summary>
    public string? Header(string name)
    {
        if (_answer == null) return null;
        bool found = _answer.Headers.NonValidated.TryGetValues(name, out HeaderStringValues values)
            || _answer.Content.Headers.NonValidated.TryGetValues(name, out values);
        return found ? values.ToString() : null;
    }

    public void SetHeader(string name, string value)
    {
        // The unchecked way below takes any text, since servers do; a new line would begin another header.
        if (value.AsSpan().ContainsAny('\r', '\n', '\0')) throw new ArgumentException($"The header {name} has more than one line.");
        bool isOfBody = _question.Content != null && name.StartsWith("Content-", StringComparison.OrdinalIgnoreCase);
        HttpHeaders headers = isOfBody ? _question.Content!.Headers : _question.Headers;
        headers.Remove(name);
        headers.TryAddWithoutValidation(name, value);
    }

    /// <summary>Never fails: what came of it stands in <see cref="Result"/>.</summary>
    public async Task Send()
    {
        int frame = FrameTime.Frame;
        double end = TimeLimit > 0 ? FrameTime.RealSeconds + TimeLimit : double.PositiveInfinity;
        Task<Task<(WebResult Result, string Error)>> question = Beside.StartNew(Exchange);
        _lastQuestion = question;
        await MainThread.Until(() => FrameTime.Frame > frame && (IsAnswered() || FrameTime.RealSeconds >= end));
        if (IsAnswered())
        {
            (Result, Error) = question.Result.Result;
            return;
        }
        _stop.Cancel();
        (Result, Error) = (WebResult.ConnectionError, "Request timeout");

        bool IsAnswered() => question is { IsCompleted: true, Result.IsCompleted: true };
    }

    /// <summary>Withdraws the question if there is no answer yet.</summary>
    public void Dispose()
    {
        _stop.Cancel();
        _question.Dispose();
        _answer?.Dispose();
    }

    /// <summary>
    /// Waits until all questions are on their way. Those to a server within the process have their answers by then, so that the same frames give the same run.
    /// </summary>
    internal static void SendAll() => _lastQuestion.Wait();

    private static HttpClient Connect(HttpMessageHandler server) =>
        new(server, disposeHandler: false) { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>
    /// Null if the answer doesn't lead on. What was posted goes to nobody else: a hotel's login page would take it, and its sender would think that it has arrived.
    /// </summary>
    private static HttpRequestMessage? FollowRedirect(HttpRequestMessage question, HttpResponseMessage answer)
    {
        if ((int)answer.StatusCode is not (301 or 302 or 303 or 307 or 308) || answer.Headers.Location is not { } target || question.Content != null) return null;
        (Uri from, Uri to) = (question.RequestUri!, new(question.RequestUri!, target));
        // What was asked in private is not asked in the open.
        if (to.Scheme != from.Scheme && to.Scheme != Uri.UriSchemeHttps) return null;
        HttpRequestMessage next = new(question.Method, to);
        // Headers may hold what only the first server should know.
        if (to.Authority == from.Authority)
            foreach ((string name, HeaderStringValues values) in question.Headers.NonValidated) next.Headers.TryAddWithoutValidation(name, values);
        return next;
    }

    private async Task<HttpResponseMessage> Ask()
    {
        HttpRequestMessage question = _question;
        for (int redirects = 0;; redirects++)
        {
            HttpResponseMessage answer = await _client.SendAsync(question, HttpCompletionOption.ResponseHeadersRead, _stop.Token).ConfigureAwait(false);
            if (redirects == MostRedirects || FollowRedirect(question, answer) is not { } next) return answer;
            answer.Dispose();
            question = next;
        }
    }

    private async Task<(WebResult, string)> Exchange()
    {
        try
        {
            _answer = await Ask().ConfigureAwait(false);
            await _answer.Content.LoadIntoBufferAsync(SizeLimit, _stop.Token).ConfigureAwait(false);
            Bytes = await _answer.Content.ReadAsByteArrayAsync(_stop.Token).ConfigureAwait(false);
            return Status < 300 ? (WebResult.Success, "") : (WebResult.ProtocolError, $"{Status} {_answer.ReasonPhrase}");
        }
        catch (Exception exception)
        {
            // Whoever has withdrawn the question does not see to a late answer.
            _answer?.Dispose();
            return exception switch
            {
                InvalidDataException => (WebResult.DataError, exception.Message),
                TimeoutException or { InnerException: TimeoutException } => (WebResult.ConnectionError, "Request timeout"),
                _ => (WebResult.ConnectionError, exception.Message),
            };
        }
    }
}
