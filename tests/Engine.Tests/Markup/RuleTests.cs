/*
 * Runs single content rules on files opened together, without loading any asset. A rule adds its
 * findings to the Errors of the shared content, so they come in the order in which the rules are
 * called.
 */
namespace Engine.Tests.Markup;

public class RuleTests : MarkupFixture
{
    [Fact]
    public void Rules_name_what_breaks_them()
    {
        ContentFolder.Put("a.xml", "<Assets><Sprite id=\"log\" file=\"fonts/none.png\"/><Clip id=\"chop\"/></Assets>");
        ContentFolder.Put("b.xml", """
            <Assets>
            <Clip id="chop"/><Clip id="log"/>
            <Price id="new" globalContentId="old"/><Price id="other" globalContentId="old"/></Assets>
            """);
        AuthoredContent content = AuthoredContent.Open(["a", "b"]);
        new NamesAreUnique().Check(content);
        new FilesExist().Check(content);
        new KeysAreUnique().Check(content);
        // "log" raises no error although both files have it, because one is a Sprite and the other
        // a Clip: names must be unique only within a type.
        Assert.Equal(["b.xml(2): a.xml(1) has a Clip \"chop\" already", "a.xml(1): there is no file \"fonts/none.png\"",
            "b.xml(3): b.xml(3) has the key \"old\" already: save files would mix them up"], content.Errors.Select(e => e.ToString()));
    }

    [Fact]
    public void A_copy_calls_itself_and_no_other_template()
    {
        ContentFolder.Put("c.xml", """
            <Assets>
            <Rect id="panel"><UiLabel id="words"/></Rect>
            <Use template="panel" id="notice"><Add><Rect><UiButton click="notice.words.text = 'Yes'"/></Rect></Add></Use>
            <Use template="notice" id="farewell"/>
            <Use template="notice" id="wrong"><Add><Rect><UiButton click="farewell.words.text = 'No'"/></Rect></Add></Use>
            </Assets>
            """);
        AuthoredContent content = AuthoredContent.Open(["c"]);
        new CallsStayInTheirCopy().Check(content);
        Assert.Equal(["c.xml(5): Text would be called on the template \"farewell\", which nobody sees"],
            content.Errors.Select(e => e.ToString()));
    }
}
