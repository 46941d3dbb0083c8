using Drawing;
using Engine;
using OstrelExtra.Composition;
using Varrow;

namespace Game.Tests.Content;

public class RemoteTests
{
    [Fact]
    public void Contents_share_the_download_of_a_text()
    {
        using ContentRun run = new("""
            <RemoteLocalizedStringCSO id="a" url="http://x/hello?from=$$country_code$$"/>
            <RemoteLocalizedStringCSO id="b" url="http://x/other"/>
            """);
        Server server = new() { ["/hello"] = """{"en": "Hello, you: come in", "de": "Hallo"}""", ["/other"] = "{en: Hi, de: Na}" };
        WebRequest.Server = server;
        RemoteLocalizedStringCSO a = run.Get<RemoteLocalizedStringCSO>("a"), b = run.Get<RemoteLocalizedStringCSO>("b");
        List<string> heard = [];
        a.OnValueChanged += () => heard.Add(a.Value);
        b.SetOverrideURL("http://x/hello?from=zz");
        a.TriggerDownload();
        b.TriggerDownload();
        run.Frame();
        run.Frame();
        Assert.Equal((1, "Hello, you: come in"), (server.Asked, b.Value));
        Localizer.Instance.Language = LanguageCode.German;
        b.SetOverrideURL(null);
        b.TriggerDownload();
        run.Frame();
        run.Frame();
        Assert.Equal((2, "Na"), (server.Asked, b.Value));
        Assert.Equal(["", "Hello, you: come in", "Hallo"], heard);
    }

    [Fact]
    public void A_picture_that_did_not_come_is_asked_for_again()
    {
        DrawingSide.Install();
        using ContentRun run = new("""<RemoteSpriteCSO id="a" url="http://x/a.png"/>""");
        Server server = new() { ["/a.png"] = new string('x', 9 << 20) };
        WebRequest.Server = server;
        RemoteSpriteCSO picture = run.Get<RemoteSpriteCSO>();
        Load();
        Assert.Null(picture.Value);
        Assert.Single(Logged.Errors);
        server.Picture = new Picture(3, 2).ToPng();
        Load();
        Assert.Equal(new Vector2(3, 2), picture.Value?.Size);

        void Load()
        {
            picture.TriggerDownload();
            run.Frame();
            run.Frame();
        }
    }

    /// <summary>Answers paths with texts.</summary>
    private sealed class Server : HttpMessageHandler
    {
        private readonly Dictionary<string, string> _pages = [];

        public int Asked { get; private set; }

        /// <summary>Answers every path, if there is one.</summary>
        public byte[]? Picture { get; set; }

        public string this[string path]
        {
            set => _pages[path] = value;
        }

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
        {
            Asked++;
            HttpContent page = Picture == null ? new StringContent(_pages[request.RequestUri!.AbsolutePath]) : new ByteArrayContent(Picture);
            return Task.FromResult(new HttpResponseMessage { Content = page });
        }
    }
}
