using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Engine.Tests;

public class WebRequestTests
{
    private class Server(Func<HttpRequestMessage, Task<HttpResponseMessage>> answer) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop) => answer(request);
    }

    private static HttpResponseMessage Echo(HttpRequestMessage request)
    {
        string body = request.Content == null ? "" : new StreamReader(request.Content.ReadAsStream()).ReadToEnd();
        string keys = string.Join(',', request.Headers.GetValues("X-Key"));
        string text = $"{request.Method} {request.Content?.Headers.ContentType} {keys} {body}";
        HttpStatusCode status = request.RequestUri!.AbsolutePath == "/gone" ? HttpStatusCode.NotFound : HttpStatusCode.OK;
        return new(status) { Content = new StringContent(text), Headers = { { "X-Mood", "good" } } };
    }

    [Fact]
    public void The_answer_comes_whole_in_the_next_frame()
    {
        using GameRun run = new();
        WebRequest.Server = new Server(r => Task.FromResult(Echo(r)));
        (WebRequest Request, int Status, string Text)[] cases =
        [
            (WebRequest.Get("http://game/a"), 200, "GET  k "),
            (WebRequest.Head("http://game/gone"), 404, "HEAD  k "),
            (WebRequest.Post("http://game/gone", "{}"u8.ToArray(), "application/json"), 404, "POST application/json k {}"),
            (WebRequest.Post("http://game/a", new Dictionary<string, string> { ["a b"] = "ä&" }), 200,
                "POST application/x-www-form-urlencoded k a+b=%C3%A4%26"),
        ];
        foreach ((WebRequest request, int status, string text) in cases)
        {
            using (request)
            {
                request.SetHeader("X-Key", "old");
                request.SetHeader("X-Key", "k");
                Task sending = request.Send();
                Assert.False(request.IsDone);
                run.Frame(0.1);
                Assert.True(sending.IsCompletedSuccessfully);
                Assert.Equal((status, text, "good"), (request.Status, request.Text, request.Header("x-mood")));
                Assert.Equal(status == 200 ? WebResult.Success : WebResult.ProtocolError, request.Result);
                Assert.Equal(status == 200, request.Error == "");
                Assert.Throws<ArgumentException>(() => request.SetHeader("X-Key", "a\r\nX-Admin: 1"));
            }
        }
    }

    [Fact]
    public void Frames_of_a_window_go_on_while_a_server_within_the_process_thinks()
    {
        using ManualResetEventSlim mayAnswer = new();
        using GameRun run = new() { Patience = TimeSpan.Zero };
        WebRequest.Server = new Server(_ =>
        {
            mayAnswer.Wait();
            return Task.FromResult<HttpResponseMessage>(new(HttpStatusCode.OK));
        });
        using WebRequest request = WebRequest.Get("http://game/a");
        Task sending = request.Send();
        for (int i = 0; i < 3; i++) run.Frame(0.1);
        Assert.False(sending.IsCompleted);

        mayAnswer.Set();
        WebRequest.SendAll();
        run.Frame(0.1);
        Assert.Equal(200, request.Status);
    }

    [Fact]
    public void A_server_that_does_not_answer_is_a_connection_error()
    {
        using GameRun run = new();
        WebRequest.Server = new Server(r => r.RequestUri!.Host switch
        {
            "silent" => new TaskCompletionSource<HttpResponseMessage>().Task,
            "slow" => throw new TimeoutException(),
            _ => throw new HttpRequestException("refused"),
        });
        (string, int, string)[] cases = [("silent", 5, "timeout"), ("slow", 1, "timeout"), ("closed", 1, "refused")];
        foreach ((string host, int frames, string error) in cases)
        {
            using WebRequest request = WebRequest.Get($"http://{host}/");
            request.TimeLimit = 5;
            request.Send().Forget();
            for (int i = 0; i < frames; i++)
            {
                Assert.False(request.IsDone);
                run.Frame(1);
            }
            Assert.Equal((WebResult.ConnectionError, 0), (request.Result, request.Status));
            Assert.Contains(error, request.Error);
        }
    }

    /// <summary>A hotel's login page stands in the way of everything.</summary>
    [Theory]
    [InlineData("http://game/moved", false, WebResult.Success, "game token")]
    [InlineData("https://game/moved", false, WebResult.Success, "game token")]
    [InlineData("http://hotel/login", false, WebResult.Success, "hotel")]
    [InlineData("http://hotel/back", false, WebResult.Success, "game")]
    [InlineData("http://game/round", false, WebResult.ProtocolError, "")]
    [InlineData("file:///etc/passwd", false, WebResult.ProtocolError, "")]
    [InlineData("http://game/moved", true, WebResult.ProtocolError, "")]
    [InlineData("http://hotel/login", true, WebResult.ProtocolError, "")]
    public void Others_get_neither_what_was_posted_nor_a_header(string target, bool isPost, WebResult expected, string answer)
    {
        using GameRun run = new();
        List<string> posts = [];
        WebRequest.Server = new Server(r =>
        {
            if (r.Method == HttpMethod.Post) posts.Add(r.RequestUri!.Host);
            string? next = r.RequestUri!.AbsolutePath switch { "/start" => target, "/back" => "http://game/moved", "/round" => "round", _ => null };
            HttpResponseMessage answer = new(next == null ? HttpStatusCode.OK : HttpStatusCode.Found);
            if (next != null) answer.Headers.Location = new(next, UriKind.RelativeOrAbsolute);
            else answer.Content = new StringContent($"{r.RequestUri.Host} {(r.Headers.TryGetValues("Authorization", out var sent) ? sent.Single() : "")}".Trim());
            return Task.FromResult(answer);
        });
        using WebRequest request = isPost ? WebRequest.Post("http://game/start", "events"u8.ToArray(), "text/plain") : WebRequest.Get("http://game/start");
        request.SetHeader("Authorization", "token");
        request.Send().Forget();
        run.Frame(0.1);
        Assert.Equal((expected, answer, isPost ? 1 : 0), (request.Result, request.Text, posts.Count));
    }

    [Theory]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Encoding: gzip\r\nContent-Length: 8\r\n\r\nnot gzip", WebResult.DataError, 200)]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 80\r\n\r\nbroken off", WebResult.ConnectionError, 200)]
    [InlineData("HTTP/1.1 503 Busy\r\nContent-Length: 5\r\n\r\nlater", WebResult.ProtocolError, 503)]
    [InlineData("220 mail ready\r\n\r\n", WebResult.ConnectionError, 0)]
    public void Over_the_network_every_failure_has_its_name(string answer, WebResult expected, int status)
    {
        using GameRun run = new();
        using TcpListener listener = new(IPAddress.Loopback, 0);
        listener.Start();
        Task serving = Task.Run(() =>
        {
            using TcpClient client = listener.AcceptTcpClient();
            StreamReader question = new(client.GetStream());
            while (question.ReadLine() is { Length: > 0 })
            {
            }
            client.GetStream().Write(Encoding.ASCII.GetBytes(answer));
        });
        using WebRequest request = WebRequest.Get($"http://{listener.LocalEndpoint}/");
        request.Send().Forget();
        Assert.True(SpinWait.SpinUntil(() =>
        {
            run.Frame(0.01);
            return request.IsDone;
        }, TimeSpan.FromSeconds(30)));
        serving.Wait();
        Assert.Equal((expected, status), (request.Result, request.Status));
        Assert.NotEqual("", request.Error);
        if (status == 503) Assert.Equal("later", request.Text);
    }
}
