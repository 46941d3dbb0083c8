using Engine;
using Varrow;

namespace Game.Tests.Library;

public class GridLayoutGroupTests
{
    private const string Columns = "constraint='FixedColumnCount' constraintCount='3'";

    [Theory]
    [InlineData("FlexibleGridLayoutGroup", Columns, 7, "0,0 110,0 220,0 0,60 110,60 220,60 110,120")]
    [InlineData("FlexibleGridLayoutGroup", Columns, 2, "0,0 110,0")]
    [InlineData("FlexibleGridLayoutGroup", Columns + " startCorner='LowerRight'", 4, "220,60 110,60 0,60 110,0")]
    [InlineData("FlexibleGridLayoutGroup", "startAxis='Vertical' constraint='FixedRowCount'", 3, "0,0 0,60 110,0")]
    [InlineData("FlexibleGridLayoutGroup", "", 5, "0,0 110,0 220,0 330,0 165,60")]
    [InlineData("AdvancedGridLayoutGroup", Columns, 5, "0,0 110,0 220,0 0,60 110,60")]
    [InlineData("AdvancedGridLayoutGroup", Columns + " centerLastRow='true'", 5, "0,0 110,0 220,0 60,60 170,60")]
    [InlineData("AdvancedGridLayoutGroup", Columns + " applyToFitConstrainCount='true' align='Right|Top'", 2, "110,0 220,0")]
    public void Children_stand_in_rows_or_columns(string kind, string fields, int count, string places)
    {
        using GameRun run = new();
        ContentFolder.Put("cells.xml", $"""
            <Scene id="cells">
              <Rect size="430 400"><{kind} cellSize="100 50" spacing="10 10" {fields}/></Rect>
            </Scene>
            """);
        SceneObject grid = Scenes.Load("cells")!.Roots[0];
        for (int i = 0; i < count; i++) SceneObject.NewRect("cell", grid);
        run.Frame(0.1);
        Rect whole = grid.UiRect!.Rect;
        Assert.Equal(places, string.Join(' ', grid.Transform.Children.Cast<UiRect>().Select(cell =>
        {
            Vector2 corner = (Vector2)cell.LocalPosition + new Vector2(cell.Rect.XMin, cell.Rect.YMax);
            return $"{corner.X - whole.XMin:0},{whole.YMax - corner.Y:0}";
        })));
    }

    [Fact]
    public void A_grid_changes_with_the_number_of_its_children()
    {
        using GameRun run = new();
        FlexibleGridLayoutGroup grid = SceneObject.NewRect("grid").Add<FlexibleGridLayoutGroup>();
        FlexibleGridLayoutGroupSizingByChildCount sizing = grid.Object.Add<FlexibleGridLayoutGroupSizingByChildCount>();
        sizing.gridLayoutGroup = grid;
        sizing.sizingConfigs = [new() { toChildCount = 1, constraintCount = 1 }, new() { constraintCount = 4 }, new()];
        sizing.Apply();
        Assert.Equal(1, grid.constraintCount);
        SceneObject.NewRect("first", grid.Object);
        SceneObject.NewRect("second", grid.Object);
        Assert.Equal(4, grid.constraintCount);
    }
}
