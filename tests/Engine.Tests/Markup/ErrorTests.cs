/*
 * Pins the exact messages for faulty markup, with the line and, where one is close enough, the
 * nearest known name. The first theory puts a single element into a fixed template, the second
 * gives whole files, and the last test shows what happens when a file with several mistakes is
 * opened in a running game. The texts depend on more than the messages: they name members of
 * SaleView, Order and ViewChain, and ids from content files such as icons and models/figures.
 * Renaming any of these changes what is expected here.
 */
namespace Engine.Tests.Markup;

/// <summary>What someone reads who has made a mistake in a content file.</summary>
public class ErrorTests : MarkupFixture
{
    // Each stands in a template with a view, a label and a rectangle.
    [Theory]
    [InlineData("<UiLabel txet=\"a\"/>", "UiLabel has no field \"txet\"; nearest: \"text\"")]
    [InlineData("<UiButton click=\"order.OnAcept\"/>", "click expects a method of SaleView; \"OnAcept\" is unknown; nearest: \"OnAccept\"")]
    [InlineData("<UiButton click=\"order.Accept\"/>", "click expects a method of SaleView; \"Accept\" is unknown; nearest: \"OnAccept\"")]
    [InlineData("<UiButton><UiLabel/></UiButton>", "UiButton has no field \"UiLabel\"; to stand on the button, it needs a child <Rect>")]
    [InlineData("<UiLabl/>", "an object takes components; \"UiLabl\" is unknown; nearest: \"UiLabel\"")]
    [InlineData("<UiLabel size=\"4o\"/>", "size expects a number, not \"4o\"")]
    [InlineData("<UiLabel wrap=\"yes\"/>", "wrap expects true or false, not \"yes\"")]
    [InlineData("<UiLabel align=\"Lefft|Top\"/>", "align expects Middle or Left or Right or Top or Bottom; \"Lefft\" is unknown; nearest: \"Left\"")]
    [InlineData("<UiLabel color=\"Laef\"/>", "color expects a colour; \"Laef\" is unknown; nearest: \"Leaf\"")]
    [InlineData("<SoundSource clip=\"Buton\"/>", "clip expects a sound; \"Buton\" is unknown; nearest: \"Button\"")]
    [InlineData("<UiMask padding=\"1,5 2 3 4\"/>", "padding expects 4 numbers, not \"1,5 2 3 4\"")]
    [InlineData("<UiLabel style=\"titel\"/>", "style expects a style of texts; \"titel\" is unknown; nearest: \"title\"")]
    [InlineData("<UiScroll content=\"lable\"/>", "content expects a UiRect; \"lable\" is unknown; nearest: \"label\"")]
    [InlineData("<UiScroll content=\"order\"/>", "content expects a UiRect; \"order\" is a SaleView")]
    [InlineData("<CommonSpawnerModule parent=\"@models/figures#wroker\"/>", "parent expects a UiRect; \"wroker\" is unknown")]
    [InlineData("<UiImage sprite=\"@icon#coin\"/>", "sprite names the file \"icon\", which is not there; nearest: \"icons\"")]
    [InlineData("<UiImage sprite=\"@icons\"/>", "@icons holds several things; add # and the id of one")]
    [InlineData("<UiLabel text=\"{order.Amuont, as=String}\"/>", "text expects a path in Order; \"Amuont\" is unknown; nearest: \"Amount\"")]
    [InlineData("<UiLabel text=\"{order.Amount, as=Strnig}\"/>", "text expects a converter; \"Strnig\" is unknown; nearest: \"String\"")]
    [InlineData("<UiLabel text=\"{order.Amount, on=nmae}\"/>", "text expects a change; \"nmae\" is unknown; nearest: \"name\"")]
    [InlineData("<UiLabel text=\"{label.Amount}\"/>", "text is bound to a SceneObject, which holds no data")]
    [InlineData("<UiButton click=\"label.txet = 'a'\"/>", "click expects a property of UiLabel; \"txet\" is unknown; nearest: \"text\"")]
    [InlineData("<UiButton click=\"order.Show($value)\"/>", "click hands over no $value")]
    [InlineData("<UiButton click=\"order.OnAccept(3)\"/>", "click expects a method of SaleView; \"OnAccept\" takes no value")]
    [InlineData("<UiButton click=\"order.Rate('a')\"/>", "click expects a method of SaleView; \"Rate\" takes a number, not 'a'")]
    [InlineData("<UiButton click=\"order.Rate(3\"/>", "click misses the ) after \"order.Rate(3\"")]
    [InlineData("<UiButton click=\"order.chains = 3\"/>", "click expects a property of SaleView; \"chains\" is a field")]
    [InlineData("<YardView><chains><ViewChian/></chains></YardView>", "chains expects a ViewChain; \"ViewChian\" is unknown; nearest: \"ViewChain\"")]
    [InlineData("<YardView><chains name=\"a\"/></YardView>", "chains is a list and has no attributes; each entry needs an element in it")]
    [InlineData("<Rect id=\"label\"/>", "the id \"label\" is taken by another element of this part")]
    [InlineData("<Rect szie=\"1 2\"/>", "Rect has no field \"szie\"; nearest: \"size\"")]
    [InlineData("<Rect text=\"a\"><UiLabel/></Rect>", "Rect has no field \"text\"; its UiLabel has one")]
    [InlineData("<Use template=\"row\" title.txet=\"a\"/>", "Rect has no field \"txet\"; nearest: \"text\"")]
    [InlineData("<Object size=\"1 2\"/>", "Object has no field \"size\"; that takes a <Rect>")]
    [InlineData("<Use template=\"crad\"/>", "template expects a template; \"crad\" is unknown; nearest: \"card\"")]
    [InlineData("<Use template=\"card\"/>", "\"card\" would stand within itself")]
    [InlineData("<Use template=\"row\" tilte.text=\"a\"/>", "\"row\" has no \"tilte\"; nearest: \"title\"")]
    [InlineData("<Use template=\"row\"><Remove at=\"hnit\"/></Use>", "\"row\" has no \"hnit\"; nearest: \"hint\"")]
    [InlineData("<Object><SceneModel model=\"@models/figures#worker\"/><Add at=\"body/amr\"/></Object>",
        "worker (Model) has no joint \"body/amr\"; nearest: \"body/arm\"")]
    public void A_mistake_is_named_with_what_was_expected(string element, string expected)
    {
        // The element always lands on the fourth line of the file, which is where the number in
        // the assertion comes from. "row" stands before "card" so that rows can copy it and
        // address its "title" and "hint"; "order" is a view of Order, which gives bindings and
        // clicks something to miss. Braces in the element reach the file unchanged, since only the
        // placeholder itself is filled in.
        string errors = Errors($"""
            <Assets>
              <Rect id="row"><Rect id="title"><UiLabel/></Rect><Rect id="hint"/></Rect>
              <Rect id="card"><SaleView id="order"/><Rect id="label"><UiLabel text="b"/></Rect>
                {element}
              </Rect>
            </Assets>
            """);
        // Errors joins all messages with line breaks, so equality also proves that the mistake
        // causes exactly one message and no further ones in its wake.
        Assert.Equal("(4): " + expected, errors);
    }

    [Theory]
    [InlineData("<Icon><Circel/></Icon>", "(1): Icon has no field \"Circel\"; nearest: \"Circle\"")]
    [InlineData("<Sheet>\n<Sprites><Icno/></Sprites></Sheet>", "(2): sprites expects a Sprite; \"Icno\" is unknown; nearest: \"Icon\"")]
    [InlineData("<Clip><Track>0 1 2\n</Track></Clip>", "(1): keys expects time and value (3 numbers), not \"0 1 2\"")]
    [InlineData("<UiLabel/>", "(1): UiLabel is a component: it stands in an object, and others name its id")]
    [InlineData("<SoundClip/>", "(1): \"SoundClip\" is unknown")]
    [InlineData("<Clip><length><Icon/></length></Clip>", "(1): length expects a number; \"Icon\" is unknown")]
    [InlineData("<Clipp/>", "(1): \"Clipp\" is unknown; nearest: \"Clip\"")]
    [InlineData("<Rect>\n<Rect>\n</Object></Rect>", "(3): The 'Rect' start tag on line 2 position 2 does not match the end tag of 'Object'.")]
    public void Assets_and_broken_files_have_errors_too(string file, string expected) => Assert.Equal(expected, Errors(file));

    /// <summary>
    /// Each of the three mistakes stands on its own line: the unknown component on 2, the attribute
    /// x on 3 and the length "a" on 4. Reading goes on after the first, so that someone can mend a
    /// file in one go.
    /// </summary>
    [Fact]
    public void All_errors_come_together_and_nothing_opens()
    {
        // Kept for comparison: a failed load must leave the running scene as it was.
        Scene before = Scenes.Active;
        // Put only writes the file. No check is run here, so the mistakes first come up when the
        // scene is asked for.
        ContentFolder.Put("test.xml",
            "<Assets><Scene id=\"broken\">\n<Object><UiLabl/></Object>\n<Object x=\"1\"/></Scene>\n<Clip length=\"a\"/></Assets>");
        // Loading a faulty scene gives null and does not throw; the messages go to the log
        // instead.
        Assert.Null(Scenes.Load("broken"));
        // Single also makes sure that no half-built scene was left in the list beside the old one.
        Assert.Equal(before, Assert.Single(Scenes.List));
        Assert.Null(Assets.Load<Clip>("test"));
        // The three messages arrive as one log entry with a line for each, so the lines of the
        // first error are counted, not the entries.
        Assert.Equal(3, Log.Lines.First(l => l.Level == LogLevel.Error).Text.Split('\n').Length);
    }
}
