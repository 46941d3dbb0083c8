using Engine;
using Varrow;

namespace Game.Tests.Library;

public sealed class SheetTests : IDisposable
{
    private readonly OpenScene _scene = new("""
        <Rect id="log"><TestSheetData next="planks"/></Rect>
        <Rect id="planks"><TestSheetData previous="log"/></Rect>
        <Rect id="school"><TestSheetData2/></Rect>
        <Rect id="world" anchors="0 0 1 1"><UiShape/><UiButton click="hits.text = 'hit'"/></Rect>
        <Rect id="hits"><UiLabel/></Rect>
        <Use template="@ui/frames#sheet-layer" id="layer" sheets.sheetPrefabs="product; nothing; customer"/>
        """, """
        <Use template="@ui/frames#sheet" id="product"><Add><TestSheet/></Add></Use>
        <Use template="@ui/frames#sheet" id="customer" size="1080 600"><Add><TestSheet2/></Add></Use>
        <Rect id="nothing"/>
        """);

    private readonly List<string> _news = [];

    public SheetTests()
    {
        Assert.Contains("Not valid found under nothing", Assert.Single(Log.Lines).Text);
        Controller.ValueChanged += (_, value) => _news.Add($"{value}");
        Controller.DataChanged += (_, mask, _) => _news.Add($"mask {mask}");
        SheetControllerStatics.OnShow += data => _news.Add(((TestSheetData)data).Name);
        SheetControllerStatics.OnDismiss += () => _news.Add("gone");
    }

    private static SheetController Controller => SheetController.Instance!;

    /// <summary>How far the area has come up.</summary>
    private float Height => _scene["area"].UiRect!.AnchoredPosition.Y + 1100;

    public void Dispose() => _scene.Dispose();

    private TestSheetData Data(string id) => _scene[id].Get<TestSheetData>()!;

    private string Take()
    {
        string news = string.Join(", ", _news);
        _news.Clear();
        return news;
    }

    private bool ReachesWorld()
    {
        _scene.Get<UiLabel>("hits").Text = "";
        _scene.Click("world");
        return _scene.Get<UiLabel>("hits").Text == "hit";
    }

    [Fact]
    public void A_sheet_slides_up_over_the_world_and_takes_its_picture_along_when_it_goes()
    {
        Assert.True(ReachesWorld());
        Controller.Show(Data("log"));
        SceneObject sheet = Controller.CurrentSheet!.Target.Object;
        _scene.Wait(0.1);
        Assert.InRange(Height, 100, 1000);
        _scene.Wait(0.3);
        Assert.Equal((1100, 1010), (Height, _scene["navigator"].UiRect!.AnchoredPosition.Y));
        Assert.Equal("mask 1, 1, log", Take());

        Screen.Resize(new(1080, 2400));
        Assert.False(ReachesWorld());
        Assert.Equal("mask 8, 0, gone", Take());
        Assert.Equal((false, true), (Controller.Showing, sheet.Active));
        _scene.Wait(0.1);
        Assert.InRange(Height, 100, 1000);
        _scene.Wait(0.2);
        Assert.Equal((0, false, false), (Height, sheet.Active, _scene["navigator"].Active));
        Assert.True(ReachesWorld());
    }

    [Fact]
    public void A_rehearsed_sheet_is_neither_seen_nor_heard()
    {
        RehearsedSheet sheet = _scene["hits"].Add<RehearsedSheet>();
        ((ISheet)sheet).Rehearse();
        Assert.Empty(sheet.Steps);

        sheet.Shown = Data("log");
        ((ISheet)sheet).Rehearse();
        Assert.Equal(["set up", "torn down"], sheet.Steps);
        Assert.Equal((false, ""), (sheet.Object.Active, Take()));
    }

    [Fact]
    public void One_sheet_takes_the_place_of_another()
    {
        Controller.Show(Data("log"));
        _scene.Wait(0.4);
        Take();
        Controller.Next();
        Assert.Equal(("mask 1, 1, planks", 1100), (Take(), Height));
        Controller.Next();
        Controller.Show(Data("school"));
        Assert.Equal("mask 1, 1, school", Take());
        Assert.Equal([false, true], Controller.Sheets.Select(sheet => sheet.Target.Object.Active));
        Assert.Equal(700, _scene["navigator"].UiRect!.AnchoredPosition.Y);

        // Back while the area is still on its way out.
        Controller.Dismiss(true);
        _scene.Wait(0.1);
        Controller.Show(Data("school"));
        _scene.Wait(0.4);
        Assert.Equal((1100, true), (Height, Controller.CurrentSheet!.Target.Object.Active));
    }

    [Fact]
    public void What_no_sheet_knows_closes_the_one_that_is_open()
    {
        Controller.Show(Data("log"));
        Take();
        Controller.Show(new SceneObject("other").Add<OtherData>());
        Assert.Equal("mask 8, 0, gone", Take());
        Assert.True(ReachesWorld());
        Controller.Show(Data("log"));
        Assert.Equal((true, false, false), (Controller.HandleEscape(), Controller.Showing, Controller.HandleEscape()));
    }

    [Fact]
    public void The_way_to_the_next_follows_whether_that_may_be_seen()
    {
        Controller.Show(Data("log"));
        Take();
        Data("planks").IsOpen = false;
        Assert.Equal(("mask 16", false, 0.4f, 0f), (Take(), Controller.Nextable, Controller.NextBtnColor.A, Controller.PreviousBtnColor.A));
        Controller.Show(Data("school"));
        Take();
        Data("planks").IsOpen = true;
        Assert.Equal("", Take());
    }

    private sealed class OtherData : TestSheetData;

    private sealed class RehearsedSheet : Sheet<TestSheetData>
    {
        public TestSheetData? Shown { get; set; }
        public List<string> Steps { get; } = [];

        protected override TestSheetData? Example => Shown;

        protected override void DoOnSetup() => Steps.Add("set up");
        protected override void DoOnTearDown() => Steps.Add("torn down");
    }
}
