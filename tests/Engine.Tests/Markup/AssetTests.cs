/*
 * Checks how markup becomes assets: inner assets, copies of templates, short texts, deferred
 * assets and addresses. The nested classes supply element and field names to the markup, so
 * renaming one breaks the texts that use it. Load writes test.xml, demands that the content check
 * finds nothing, and only then loads "test#" plus the id; Errors writes the file the same way but
 * returns the messages. Several tests share Trees, so a change there shifts the lists and counts
 * they expect.
 */
namespace Engine.Tests.Markup;

public class AssetTests : MarkupFixture
{
    public abstract class Condition : AuthoredAsset
    {
        /// <summary>
        /// A key written in markup is kept, as with "old-key"; without one, loading fills in file
        /// and id, such as "test#cost". A copy does not inherit a written key: the copy of that
        /// same price gets "test#can-extend.old".
        /// </summary>
        [AssetKey] public string globalContentId = "";
        public string? hint;
    }

    public class Price : Condition
    {
        public string id = "";
        public double value;
        public List<double> steps = [];
        public Condition? other;
    }

    public class Group : Condition
    {
        public List<Condition>? children;
        public List<Entry> entries = [];
        public Entry single;
        public Formula formula = new Linear();
        public DeferredAsset<UiLabel> later = new();
        /// <summary>
        /// Starts as null, yet loading leaves an empty array when the markup does not mention it.
        /// </summary>
        [Authored] private int[]? _numbers = null;

        public int[]? Numbers => _numbers;
    }

    public struct Entry
    {
        /// <summary>
        /// Plain text, because Entry is no asset: two entries of one list may both have the id
        /// "same".
        /// </summary>
        public string id;
        public Condition boolValue;
        public int count;
    }

    public abstract class Formula;

    public class Linear : Formula
    {
        /// <summary>
        /// A field the markup leaves out keeps its initial value, so an element with only b="100"
        /// gives a = 1 and b = 100.
        /// </summary>
        public float a = 1, b;
    }

    public class Shelf : SceneComponent
    {
        public List<Price> goods = [];
    }

    public class Step
    {
        public int level;
        public double value;
    }

    public class Table : AuthoredAsset
    {
        public List<Step> steps = [];
        public Curve? ease;
        public Align align;
        public string text = "";
        public Vector2Int cell;
        public Rect area;
        public float? maybe;
        public Table? next;
    }

    /// <summary>
    /// can-extend copies can-build, changes one inner price and adds a third entry. shape and
    /// small-shape are marked as templates, so they can be copied but are not found as assets
    /// themselves; small copies a template that is itself a copy.
    /// </summary>
    private const string Trees = """
        <Assets>
          <Group id="can-build">
            <children>
              <Price id="cost" value="1000"/>
              <Price id="rich" value="2" other="cost"/>
              <Price id="old" value="3" globalContentId="old-key"/>
            </children>
            <entries><Entry id="same" boolValue="rich" count="3"/><Entry id="same"/></entries>
            <single boolValue="cost"/>
            <formula><Linear b="100"/></formula>
            <later>label</later>
          </Group>
          <Use template="can-build" id="can-extend" cost.value="5000" hint="{0}/{1}"><Add><entries><Entry count="9"/></entries></Add></Use>
          <Price id="shape" isTemplate="true" value="7"/>
          <Use template="shape" id="shaped"/>
          <Use template="shape" id="small-shape" isTemplate="true" value="1"/>
          <Use template="small-shape" id="small"/>
          <Rect id="label"><UiLabel/></Rect>
        </Assets>
        """;

    [Fact]
    public void Assets_within_assets_are_assets_too()
    {
        Group group = Load<Group>(Trees, "can-build");
        Price cost = (Price)group.children![0], rich = (Price)group.children[1];
        // A reference by id gives the very object that stands in the list, not an equal one.
        Assert.Same(cost, rich.other);
        Assert.Equal((rich, 3, "same"), (group.entries[0].boolValue, group.entries[0].count, group.entries[0].id));
        Assert.Same(cost, group.single.boolValue);
        Assert.Equal((1, 100), (((Linear)group.formula).a, ((Linear)group.formula).b));
        Assert.Empty(group.Numbers!);
        Assert.Equal("rich (Price)", rich.ToString());
        // An inner asset can be loaded by its own id, without naming the group around it.
        Assert.Same(cost, Assets.Load<Price>("test#cost"));

        List<Condition> all = [];
        Assets.FindAll("", all);
        // The order is that of the file, each group before its children. Inner assets of a copy
        // carry the id of the copy in front, and the two templates are missing.
        Assert.Equal(["test#can-build", "test#cost", "test#rich", "old-key", "test#can-extend", "test#can-extend.cost", "test#can-extend.rich",
            "test#can-extend.old",
            "test#shaped", "test#small"], all.Select(c => c.globalContentId));
    }

    [Fact]
    public void A_copied_asset_takes_its_inner_assets_along()
    {
        Group copy = Load<Group>(Trees, "can-extend"), original = Assets.Find<Group>("can-build")!;
        Price cost = (Price)copy.children![0];
        // The new value reaches only the copy; the template's own price still has 1000.
        Assert.Equal((5000, 1000), (cost.value, ((Price)original.children![0]).value));
        // References within the template are turned to the copy's own objects. If "other" still
        // pointed at the original cost, this would fail.
        Assert.Same(cost, ((Price)copy.children[1]).other);
        // 3 and 0 come from the two entries of the template, 9 from the one under Add: a list is
        // extended, not replaced.
        Assert.Equal([3, 0, 9], copy.entries.Select(e => e.count));
        Assert.Equal("{0}/{1}", copy.hint);
        Assert.Equal("can-extend.cost", cost.id);
        Assert.Equal(7, Assets.Find<Price>("shaped")!.value);
        Assert.Null(Assets.Find<Price>("shape"));
    }

    [Fact]
    public void A_copy_replaces_what_stands_between_the_tags()
    {
        const string Clips = """<Assets><Clip id="a"><Track id="way">0 1 2 3</Track></Clip><Use template="a" id="b" way.keys="0 4 5 6"/></Assets>""";
        // The template's keys stand as text between the tags, and the copy sets them as an
        // attribute. The first number is the time, so "0 4 5 6" gives the value (4, 5, 6) at time
        // 0.
        Assert.Equal(new(4, 5, 6), Load<Clip>(Clips, "b").Tracks[0].Keys[0].Value);
    }

    [Fact]
    public void Short_texts_stand_for_values()
    {
        Table table = Load<Table>("""
            <Assets><Table id="a" align="Left|Top" text="{}{name}" cell="3 -4" area="1 2 3 4" next="b">
              <steps>0 10; 5 20; 10 1e3</steps><ease>0 0; 0.5 0.8 1; 1 1</ease></Table><Table id="b" maybe="2.5" next="a"/></Assets>
            """, "a");
        // Semicolons part the entries and spaces the fields, filled in the order in which Step
        // declares them.
        Assert.Equal([(0, 10), (5, 20), (10, 1000)], table.steps.Select(s => (s.level, s.value)));
        // The third number of a key is its slope; keys with only two numbers have null.
        Assert.Equal([null, 1, null], table.ease!.Keys.Select(k => k.Slope));
        Assert.Equal((Align.Left | Align.Top, new Vector2Int(3, -4), new Rect(1, 2, 3, 4)), (table.align, table.cell, table.area));
        // The tables name each other, so a is reached again through b: a circle of references must
        // load without endless descent.
        Assert.Equal((2.5f, table), (table.next!.maybe, table.next.next));
        // Braces are plain in assets.
        Assert.Equal("{}{name}", table.text);
    }

    [Fact]
    public void A_deferred_asset_is_checked_at_once_and_loaded_when_asked_for()
    {
        Group group = Load<Group>(Trees, "can-build");
        // The markup says only "label"; the file name is put in front, so the address also works
        // from elsewhere.
        Assert.Equal("test#label", group.later.Address);
        Assert.Null(group.later.Asset);
        UiLabel label = group.later.Load()!;
        Assert.Same(label, group.later.Asset);
        group.later.Release();
        // Release lets go of the asset here only: loading the same address through another
        // DeferredAsset still gives the same label.
        Assert.Null(group.later.Asset);
        Assert.Same(label, new DeferredAsset<UiLabel>("test", "label").Load());

        Assert.False(new DeferredAsset<UiLabel>().HasAddress);
        // The wrong type is reported by the check, before anything asks for the asset.
        Assert.Equal("(1): later expects a UiLabel; \"@icons#coin\" is <Icon>",
            Errors("<Group id=\"g\"><later>@icons#coin</later></Group>"));
        Assert.Null(Assets.Load<UiLabel>("test#nothing"));
    }

    [Fact]
    public void Addresses_reach_into_copies()
    {
        Group group = Load<Group>("""
            <Assets>
              <Price id="cost"/>
              <Group id="g"><children><Price id="price"/></children></Group>
              <Use template="g" id="copy"/>
              <Rect id="title"><UiLabel/></Rect>
              <Rect id="row"><Use template="title" id="first"/><Rect><Use template="title" id="second"/></Rect></Rect>
              <Rect id="page"><Use template="row" id="rows"/></Rect>
              <Group id="last"><later>rows.second</later></Group>
            </Assets>
            """, "last");
        Assert.Equal("copy.price", Assets.Load<Price>("test#copy.price")!.Name);
        UiLabel second = group.later.Load()!;
        // From the label's object, the first parent is the unnamed Rect, the second the copy
        // "rows" and the third "page". This shows that the address leads to the label inside the
        // page, not to the one in the template "row".
        Assert.Equal(("test#rows.second", "page"), (group.later.Address, second.Object.Parent!.Parent!.Parent!.Name));
        Assert.Null(Assets.Load<UiLabel>("test#rows.third"));
        // An address into another file is checked as well, and the message repeats it in full.
        Assert.Equal("(1): later expects a UiLabel; \"@test#copy.prise\" is unknown",
            ErrorsOf("other", "<Group id=\"a\"><later>@test#copy.prise</later></Group>"));
    }

    [Fact]
    public void Assets_in_templates_are_found_with_all_others()
    {
        Load<SceneObject>("<Assets><Rect id=\"a\"><Shelf><goods><Price id=\"in-a\"/></goods></Shelf></Rect><Price id=\"alone\"/></Assets>",
            "a");
        List<Price> all = [];
        Assets.FindAll("", all);
        // The price inside the Shelf of a Rect is found just like the one standing alone, again in
        // the order of the file.
        Assert.Equal(["test#in-a", "test#alone"], all.Select(p => p.globalContentId));
    }

    [Fact]
    public void Another_content_folder_can_be_given()
    {
        string usual = ContentFolder.Place;
        string other = TestFolder.New();
        try
        {
            File.WriteAllText(Path.Combine(other, "shop.xml"), "<Price value=\"7\"/>");
            ContentFolder.Place = other;
            // The file has a single asset without an id, so the name of the file is enough to find
            // it.
            Assert.Equal(7, Assets.Find<Price>("shop")!.value);
            Assert.Null(Assets.Find<Icon>("coin"));
        }
        finally
        {
            // Place is static, so it must be put back even if an assertion fails, or later tests
            // would read the wrong folder.
            ContentFolder.Place = usual;
        }
        Assert.NotNull(Assets.Find<Icon>("coin"));
    }

    [Fact]
    public void Classes_of_one_name_live_side_by_side()
    {
        // Models and icons have boxes, and so does space.
        Icon icon = Load<Icon>("<Assets><Icon id=\"i\"><Box size=\"1 2\"/></Icon><Model id=\"m\"><Box size=\"1 2 3\"/></Model></Assets>",
            "i");
        // The element around it decides which Box is meant: an Icon takes the flat one with two
        // numbers, a Model the one with three.
        Assert.IsType<Icon.Box>(icon.Shapes[0]);
        Assert.IsType<Model.Box>(Assets.Find<Model>("m")!.Shapes[0]);
    }

    [Fact]
    public void An_asset_of_save_files_needs_a_name_for_them() =>
        Assert.Equal("(1): Price needs an id or globalContentId: save files know it by that", Errors("<Assets><Price/></Assets>"));
}
