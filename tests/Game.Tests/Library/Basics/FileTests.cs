using Drawing;
using Engine;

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
}
