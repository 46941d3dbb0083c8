using System.Net;
using System.Numerics;
using Drawing;
using Engine;
using KZRA.Core;
using OstrelExtra;
using OstrelExtra.Textures;
using WebRequest = Engine.WebRequest;

namespace Game.Tests.Library;

public class FileTests
{
    [Fact]
    public void Pictures_go_to_files_and_back()
    {
        DrawingSide.Install();
        using GameRun run = new();
        string whole = FileUtils.GetTemporaryPath("whole.png"), part = FileUtils.GetDocumentPath("part.png");
        Assert.Null(FileUtils.FileToTexture(whole));
        Assert.Empty(Log.Lines);
        Picture picture = new(3, 2, [Color.Red, Color.Green, Color.Blue, Color.White, Color.Black, Color.Red.WithAlpha(0.2f)]);
        FileUtils.TextureToFile(picture, whole);
        Assert.True(picture.Bytes.SequenceEqual(FileUtils.FileToTexture(whole)!.Bytes));
        FileUtils.SpriteToFile(new Sprite(picture) { Area = new(1, 1, 2, 1) }, part);
        Assert.Equal([0, 0, 0, 255, 255, 0, 0, 51], FileUtils.FileToTexture(part)!.Bytes.ToArray());
    }

    [Fact]
    public void An_object_has_a_file_of_its_own()
    {
        using GameRun run = new();
        DataSaver<Ledger> saver = new("  ");
        Assert.Null(saver.LoadData());
        saver.SaveData(new() { Owner = "Olga", Coins = BigInteger.Pow(10, 40) });
        Assert.Equal(("Olga", BigInteger.Pow(10, 40)), (saver.LoadData()!.Owner, saver.LoadData()!.Coins));
        saver.RemoveData();
        saver.RemoveData();
        Assert.Null(new DataSaver<Ledger>("gameData.dat").LoadData());
    }

    [Fact]
    public void A_sheet_comes_as_a_grid_and_stays_when_the_next_one_fails()
    {
        using GameRun run = new();
        HttpStatusCode status = HttpStatusCode.OK;
        string asked = "";
        WebRequest.Server = new Tables(request =>
        {
            asked = request.RequestUri!.AbsoluteUri;
            return new(status) { Content = new StringContent("log,1,x\nplank") };
        });
        GoogleSheetDownloader sheet = new("https://tables.example/d/", "a/b", "7");
        int failures = 0;
        sheet.OnDownloadFail += _ => failures++;
        Fetch();
        status = HttpStatusCode.NotFound;
        Fetch();
        Assert.Equal("https://tables.example/d/a%2Fb/export?format=csv&gid=7", asked);
        string?[,] grid = sheet.SheetGrid;
        Assert.Equal((2, 3, "x", null, 1), (grid.GetLength(0), grid.GetLength(1), grid[0, 2], grid[1, 2], failures));

        void Fetch()
        {
            Task fetching = sheet.Download();
            for (int i = 0; i < 500 && !fetching.IsCompleted; i++)
            {
                run.Frame(0.02);
                Thread.Sleep(1);
            }
            Assert.True(fetching.IsCompletedSuccessfully);
        }
    }

    [Fact]
    public void Pictures_are_trimmed_blurred_and_stirred()
    {
        Picture picture = new(5, 5);
        Assert.Null(TextureUtils.TrimTexture(picture));
        picture[1, 2] = picture[3, 2] = Color.White;
        Assert.Equal(new(3, 1), TextureUtils.TrimTexture(picture)!.Size);
        Assert.Equal(0.4f, TextureUtils.CreateBlurTexture(picture, 2)[2, 2].A * 5, 0.02f);
        new TextureLiquify(picture).Twirl(2, 2, 9, 90);
        // About the lower left corner of the pixel in the middle.
        Assert.Equal((Color.White, Color.Clear), (picture[2, 2], picture[1, 2]));
    }

    private sealed class Ledger
    {
        public string Owner = "";
        public BigInteger Coins;
    }

    private sealed class Tables(Func<HttpRequestMessage, HttpResponseMessage> answer) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
            Task.FromResult(answer(request));
    }
}
