/*
 * Checks the helpers around enumerations: sides and their directions, the field kind of a type,
 * logical operators, text alterations and scale modes. Sides are tested by round trips over all
 * values, the others by chosen cases. Where flags can be combined, the tests fix which one takes
 * effect, so the order of evaluation inside the helpers matters.
 */
using Engine;
using KZRA.Core;
using OstrelExtra;

namespace Game.Tests.Library;

public class EnumerationTests
{
    [Fact]
    public void Sides_know_their_neighbours()
    {
        foreach (Side8 side in Side8Utils.AllSides)
        {
            Assert.Equal(side, side.CW().CCW());
            Assert.Equal(side, Side8Utils.FromDir(side.Dir()));
        }
        foreach (Side side in SideUtils.AllSides)
        {
            Assert.Equal(side, side.CW().CCW());
            Assert.Equal(side, SideUtils.FromDir(side.Dir()));
            Assert.Equal(side.Flip(), side.CW().CW());
        }
        foreach (Side3D side in Side3DUtils.AllSides)
        {
            Assert.Equal(side, Side3DUtils.FromDirExact(side.Dir()));
            // The factor -2 both reverses the direction and makes it longer than one, so FromDir
            // must not depend on unit length.
            Assert.Equal(side.Flip(), Side3DUtils.FromDir(new Vector3(side.Dir().X, side.Dir().Y, side.Dir().Z) * -2));
        }
        Assert.Equal((Side8.TopRight, Side.Left), (Side8.Top.CW(), Side.Top.CW()));
        // (2, 1) lies about 27 degrees above the horizontal, past the 22.5 degree border, and so
        // snaps to the diagonal.
        Assert.Equal(Side8.TopRight, Side8Utils.FromDir(new(2, 1)));
        // Two axes are equally strong, so no side wins.
        Assert.Equal(Side3D.None, Side3DUtils.FromDir(new(1, 1, 0)));
    }

    [Theory]
    [InlineData(typeof(bool), FieldType.Bool)]
    [InlineData(typeof(short), FieldType.None)]
    [InlineData(typeof(string), FieldType.String)]
    [InlineData(typeof(List<int>), FieldType.Array)]
    [InlineData(typeof(Vector2Int), FieldType.Vector2)]
    [InlineData(typeof(SceneObject), FieldType.EngineObject)]
    [InlineData(typeof(GameDouble), FieldType.Double)]
    public void Types_have_a_kind_of_field(Type type, FieldType kind) => Assert.Equal(kind, FieldTypeExt.GetMatchingFieldType(type));

    [Fact]
    public void Booleans_are_combined_from_the_first_on()
    {
        // XOR is applied pair by pair: true and true give false, and with the third true the
        // result is true again. It does not mean exactly one.
        Assert.True(LogicOperator.XOR.Combine([true, true, true]));
        Assert.False(LogicOperator.AND.Combine([]));
        Assert.True(LogicOperatorType.OR.Combine([false, true]));
        // With both flags set AND decides, since OR alone would give true.
        Assert.False((LogicOperator.AND | LogicOperator.OR).Combine([false, true]));
    }

    [Fact]
    public void Texts_are_altered_in_a_fixed_order()
    {
        Assert.Equal("AB", (StringAlteration.ToUpper | StringAlteration.TrimSpaces).Alter("  ab "));
        // Lower case wins when both cases are asked for.
        Assert.Equal("ab", (StringAlteration.RemoveSpaces | StringAlteration.ToLower | StringAlteration.ToUpper).Alter(" A b"));
        Assert.Equal("a\nb", StringAlteration.TextLineBreak.Alter(@"a\nb"));
        // The value -1 sets every flag at once; the result must still hold the backslash and the n
        // as two characters.
        Assert.Equal(@"a\nb", ((StringTransformation)(-1)).TransformString(@" A\n b "));
    }

    /// <summary>
    /// The ratios are width / 100 and height / 100. Inside takes the smaller and outside the
    /// larger; scaling down only caps it at 1, so 400 gives 1 and 50 gives 0.5. Under Stretch a
    /// zero width leaves that axis at 1.
    /// </summary>
    [Theory]
    [InlineData(RectScaleFitModes.FitInside, 200, 100, 1, 1)]
    [InlineData(RectScaleFitModes.FitOutside, 200, 100, 2, 2)]
    [InlineData(RectScaleFitModes.Stretch, 200, 100, 2, 1)]
    [InlineData(RectScaleFitModes.FitInsideScaleDownOnly, 400, 400, 1, 1)]
    [InlineData(RectScaleFitModes.FitInsideScaleDownOnly, 50, 100, 0.5f, 0.5f)]
    [InlineData(RectScaleFitModes.Stretch, 0, 300, 1, 3)]
    public void A_square_of_100_fits(RectScaleFitModes mode, float width, float height, float x, float y) =>
        Assert.Equal(new(x, y), mode.CalculateScale(new Vector2(width, height), new(100, 100)));
}
