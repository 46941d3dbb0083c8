namespace Engine;

public enum WebResult
{
    /// <summary>No answer yet.</summary>
    Running,
    Success,
    /// <summary>There was no answer, or it broke off, or the time was up: then <see cref="WebRequest.Error"/> speaks of a timeout.</summary>
    ConnectionError,
    /// <summary>The server answered that it can't or won't.</summary>
    ProtocolError,
    /// <summary>The answer came, but can't be read.</summary>
    DataError,
}

/// <summary>One question to a server. The answer comes on the main thread, not before the next frame. Dispose it after use.</summary>
public sealed class WebRequest : IDisposable
{
    private WebRequest() { }

    /// <summary>Answers in place of the network, as a server within the process does.</summary>
    [DeclaredOnly]
    public static HttpMessageHandler? Server { get; set; }

    [DeclaredOnly]
    public static WebRequest Get(string address) => new();

    [DeclaredOnly]
    public static WebRequest Head(string address) => new();

    [DeclaredOnly]
    public static WebRequest Post(string address, byte[] body, string contentType) => new();

    [DeclaredOnly]
    public static WebRequest Post(string address, IEnumerable<KeyValuePair<string, string>> form) => new();

    /// <summary>In seconds; 0 waits for ever.</summary>
    [DeclaredOnly]
    public float TimeLimit { get; set; }

    [DeclaredOnly]
    public void SetHeader(string name, string value) { }

    /// <summary>Never fails: what came of it stands in <see cref="Result"/>.</summary>
    [DeclaredOnly]
    public Task Send() => Task.CompletedTask;

    [DeclaredOnly]
    public bool IsDone => false;

    [DeclaredOnly]
    public WebResult Result => WebResult.Running;

    /// <summary>What went wrong; empty if nothing did.</summary>
    [DeclaredOnly]
    public string Error => "";

    // What the server said, also if it refused.

    /// <summary>The answer's number, such as 200 or 404; 0 without an answer.</summary>
    [DeclaredOnly]
    public int Status => 0;

    /// <summary>A header of the answer, or null.</summary>
    [DeclaredOnly]
    public string? Header(string name) => null;

    [DeclaredOnly]
    public byte[] Bytes => [];

    [DeclaredOnly]
    public string Text => "";

    /// <summary>Withdraws the question if there is no answer yet.</summary>
    public void Dispose() { }
}
