using Engine;
using KZRA.Core;
using OstrelExtra;

namespace Game.Tests.Library;

public sealed class PieceTextTests : IDisposable
{
    private const string Content = """
        <Scene id="test">
          <Rect id="panel">
            <TextBuilderOverrider id="grey" overrideColor="#808080"/>
            <Rect id="level">
              <UiLabel/>
              <TextBuilder_V1 staticPieces="0 Level false; 1 {0}/10 true; 3 ! false" colors="0 #FF0000">
                <config autoSetText="true" skipColors="true"/>
              </TextBuilder_V1>
            </Rect>
          </Rect>
        </Scene>
        """;

    private readonly GameRun _run = new();
    private readonly TextBuilderOverrider _panel;
    private readonly TextBuilder_V1 _builder;

    public PieceTextTests()
    {
        _panel = OpenScene.Load(Content).Roots[0].Get<TextBuilderOverrider>()!;
        _builder = _panel.GetInChildren<TextBuilder_V1>()!;
    }

    private string Shown => _builder.Get<UiLabel>()!.Text;

    [Fact]
    public void What_is_set_replaces_or_fills_what_is_written()
    {
        _builder.Piece1 = "3";
        Assert.Equal("Level 3/10 !", Shown);
        _builder.Piece0 = "Stage";
        _builder.Piece2 = "of";
        Assert.Equal("Stage 3/10 of !", Shown);
        _builder.Piece0 = "";
        _builder.ShowPiece1 = false;
        Assert.Equal("Level of !", Shown);
        _builder.ClearDynamics();
        Assert.Equal("Level {0}/10 !", Shown);
    }

    [Fact]
    public void Pieces_can_be_counted_and_parted_in_other_ways()
    {
        _builder.separator = @",\n";
        _builder.CountLimit = 1;
        Assert.Equal("Level,\n{0}/10,\n!", Shown);
        _builder.UseCountLimit = true;
        Assert.Equal("Level", Shown);
        _builder.config.countByDynamicPieces = true;
        _builder.UseCountLimit = false;
        Assert.Equal("", Shown);
        _builder.Piece1 = "3";
        Assert.Equal("Level,\n3/10", Shown);
    }

    [Fact]
    public void Colours_come_from_the_piece_the_builder_and_the_panel()
    {
        _builder.UseCountLimit = true;
        _builder.CountLimit = 1;
        _builder.SkipColors = false;
        Assert.Equal(Red("Level"), Shown);
        _builder.Color0 = Color.Green;
        Assert.Equal(Green("Level"), Shown);
        _builder.Color0 = null;
        _panel.UseOverrideColor = true;
        Assert.Equal(Red("Level"), Shown);
        _builder.OverrideColor = Color.Green;
        _builder.UseOverrideColor = true;
        _builder.UseOverriders = true;
        Assert.Equal(ColorUtils.ColoredText(Green(Red("Level")), _panel.OverrideColor), Shown);
        _panel.UseOverrideColor = false;
        Assert.Equal(Green(Red("Level")), Shown);

        static string Red(string text) => ColorUtils.ColoredText(text, Color.Red);
        static string Green(string text) => ColorUtils.ColoredText(text, Color.Green);
    }

    [Fact]
    public void Every_change_is_told()
    {
        List<string> told = [];
        _builder.events = new();
        _builder.events.Add(told.Add);
        _builder.OnDataChanged += channels => told.Add($"{channels}");
        _builder.Piece0 = "A";
        Assert.Equal(["A {0}/10 !", "-1"], told);
    }

    public void Dispose() => _run.Dispose();
}
