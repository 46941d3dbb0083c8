using Engine;
using Game.Tests.Runtime;
using Selvane.Sdk;
using Selvane.Sdk.Exceptions;
using Selvane.Sdk.Extensions;

namespace Game.Tests.Live;

public class PublisherClientTests
{
    private const string Endpoints = """
        <Assets>
          <SelvaneSDKSettings id="publisher-settings" ApplicationSecretProd="abc"/>
          <NetworkEndpoints id="publisher-endpoints" ConfigUris="http://x/silent; http://x/404; http://x/200; http://x/201"/>
        </Assets>
        """;

    [Theory]
    [InlineData("/401", typeof(WebRequestNotAuthorizedException), null)]
    [InlineData("/500", typeof(WebRequestException), "answer to /500")]
    [InlineData("/silent", typeof(TimeoutException), null)]
    [InlineData("/204", null, null)]
    public void A_failed_request_says_why(string path, Type? expected, string? text)
    {
        using GameRun run = new();
        WebRequest.Server = new Server();
        using WebRequest request = WebRequest.Get("http://x" + path);
        request.TimeLimit = 1;
        Task<WebRequest> answer = Send();
        run.Until(() => answer.IsCompleted);
        Exception? error = answer.Exception?.InnerException;
        Assert.Equal(expected, error?.GetType());
        Assert.Equal(text, (error as WebRequestException)?.Text);
        Assert.DoesNotContain(Log.Lines, line => line.Text.Contains(path));

        async Task<WebRequest> Send() => await request;
    }

    [Fact]
    public void The_first_address_that_answers_counts()
    {
        using GameRun run = new();
        ContentFolder.Put("servers.xml", Endpoints);
        Server server = new();
        WebRequest.Server = server;
        Task<string?> address = AddressSelector.SelectAddress(NetworkEndpoints.Instance.ConfigUris);
        run.Until(() => address.IsCompleted);
        Assert.Equal("http://x/200", address.Result);
    }

    [Fact]
    public void Ids_and_marks_outlast_the_run()
    {
        using GameRun run = new();
        Preferences.SetText("CorvannisSDK_CorvannisId", "old player");
        AppKnowledge first = new SelvaneSdkRoot().AppKnowledge;
        Assert.Equal((0, "old player", true, true),
            (first.ApplicationRunCount, AppKnowledge.PlayerId, first.NeedToTrackInstall, first.NeedToTrackUniquePurchase));
        first.SetPlayerAndSessionIds("another player", "node", "session");
        first.SetLevel(7, "seven", levelEnd: false);
        first.NotifyUniquePuTracked();
        Preferences.SetInt("CorvannisSDK_TrackInstall", 1);

        AppKnowledge second = new SelvaneSdkRoot().AppKnowledge;
        Assert.Equal((1, "old player", false, false),
            (second.ApplicationRunCount, AppKnowledge.PlayerId, second.NeedToTrackInstall, second.NeedToTrackUniquePurchase));
        Assert.Equal((7, "seven", null), (second.LevelNumber, second.LevelName, second.SessionId));
        Assert.Equal(("node", "session"), (first.NodeId, first.SessionId));
    }

    [Fact]
    public void The_frame_rate_is_an_average_of_five_seconds()
    {
        using GameRun run = new();
        AppKnowledge knowledge = new SelvaneSdkRoot().AppKnowledge;
        run.Frame(0.25);
        Assert.Equal(4, knowledge.AverageFPS);
        run.Play(4.75, 0.125);
        Assert.Equal(39 / 5f, knowledge.AverageFPS, 0.0001);
    }

    /// <summary>Answers with the number that the path asks for.</summary>
    private sealed class Server : HttpMessageHandler
    {
        public string? Token { get; private set; }

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
        {
            string path = request.RequestUri!.AbsolutePath;
            if (request.Headers.TryGetValues("token", out IEnumerable<string>? tokens)) Token = tokens.Single();
            if (path == "/silent") await Task.Delay(Timeout.Infinite, stop);
            return new((System.Net.HttpStatusCode)int.Parse(path[1..])) { Content = new StringContent("answer to " + path) };
        }
    }
}
