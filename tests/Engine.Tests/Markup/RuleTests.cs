namespace Engine.Tests.Markup;

public class RuleTests : MarkupFixture
{
    [Fact]
    public void Rules_name_what_breaks_them()
    {
        ContentFolder.Put("a.xml", "<Assets><Sprite id=\"log\" file=\"fonts/none.png\"/><Clip id=\"chop\"/></Assets>");
        ContentFolder.Put("b.xml", "<Assets>\n<Clip id=\"chop\"/><Clip id=\"log\"/></Assets>");
        AuthoredContent content = AuthoredContent.Open(["a", "b"]);
        new NamesAreUnique().Check(content);
        new FilesExist().Check(content);
        Assert.Equal(["b.xml(2): a.xml(1) has a Clip \"chop\" already", "a.xml(1): there is no file \"fonts/none.png\""], content.Errors.Select(e => e.ToString()));
    }
}
