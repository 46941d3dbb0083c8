using Engine;

namespace Game.Tests.Content;

public class ContentTests
{
    [Fact]
    public void Everything_in_the_content_folder_opens_and_keeps_the_rules()
    {
        GameParts.Register();
        using GameRun run = new();
        IReadOnlyList<MarkupError> errors = ContentCheck.RunAll();
        Assert.True(errors.Count == 0, string.Join('\n', errors));
    }
}
