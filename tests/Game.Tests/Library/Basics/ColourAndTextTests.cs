/*
 * Covers colour conversion and blending, small text and number formatters, and the search for a
 * picture's dominant colours. The tests call static helpers and compare exact results, rounding
 * only where hue arithmetic in floats would blur them. Several cases fix what happens at the
 * borders, such as null texts, a negative length, zero and numbers too large for Roman numerals.
 */
using Engine;
using KZRA.Core;
using Quenlatch.Tools;

namespace Game.Tests.Library;

public class ColourAndTextTests
{
    [Fact]
    public void Colours_become_tags()
    {
        // Half opacity is 127.5 of 255 and is rounded up to 128, hex 80.
        Assert.Equal("#FF000080", ColorUtils.RichTextTag(new(1, 0, 0, 0.5f)));
        Assert.Equal("<color=#00FF00FF>x</color>", ColorUtils.ColoredText("x", Color.Green));
    }

    /// <summary>
    /// Shifting 0.9 by 0.2 wraps to 0.1, while offsetting stops at 1; going below zero, 0.1 - 0.2
    /// wraps to 0.9 or stops at 0. Alpha must pass through unchanged.
    /// </summary>
    [Theory]
    [InlineData(0.9f, 0.2f, 0.1f, 1)]
    [InlineData(0.1f, -0.2f, 0.9f, 0)]
    [InlineData(0.4f, 0.2f, 0.6f, 0.6f)]
    public void Hues_wrap_round_or_stop(float hue, float delta, float shifted, float stopped)
    {
        Color color = Color.FromHsv(hue, 0.5f, 0.8f).WithAlpha(0.3f);
        Color result = ColorUtils.ShiftHSV(color, delta);
        Vector3 hsv = ColorUtils.GetHSVVector(result);
        Assert.Equal((shifted, 0.5f, 0.8f, 0.3f), (Round(hsv.X), Round(hsv.Y), Round(hsv.Z), result.A));
        // On the circle, hue 1 is hue 0.
        Assert.Equal(stopped % 1, Round(ColorUtils.GetHSVValue(ColorUtils.OffsetHSV(color, delta))) % 1);

        static float Round(float x) => MathF.Round(x, 4);
    }

    [Fact]
    public void Colours_survive_the_way_to_hue_and_back()
    {
        GameRandom.Seed(1);
        for (int i = 0; i < 100; i++)
        {
            Color color = ColorUtils.RandomColor();
            // Going through HSV in floats may lose the last bits, so the colours are not compared
            // for exact equality.
            Assert.True(color.Color32Equals(ColorUtils.FromHSVVector(ColorUtils.GetHSVVector(color))));
        }
    }

    /// <summary>
    /// Red with alpha 0.25 lies over opaque blue. AlphaBlend weights alpha too, 0.25 * 0.25 + 0.75
    /// * 1 = 0.8125, whereas AlphaAdd gives 0.25 + 0.75 = 1. Add is not clamped, hence 1.25.
    /// </summary>
    [Theory]
    [InlineData(ColorUtils.BlendFunc.AlphaBlend, 0.25f, 0.75f, 0.8125f)]
    [InlineData(ColorUtils.BlendFunc.AlphaAdd, 0.25f, 0.75f, 1)]
    [InlineData(ColorUtils.BlendFunc.Add, 1, 1, 1.25f)]
    [InlineData(ColorUtils.BlendFunc.Multiply, 0, 0, 0.25f)]
    [InlineData(ColorUtils.BlendFunc.Halfway, 0.5f, 0.5f, 0.625f)]
    public void Red_is_blended_over_blue(ColorUtils.BlendFunc blend, float red, float blue, float alpha) =>
        Assert.Equal(new(red, 0, blue, alpha), ColorUtils.Blend(new(1, 0, 0, 0.25f), Color.Blue, blend));

    [Fact]
    public void Texts_are_split_without_empty_pieces()
    {
        List<string> pieces = ["first"];
        StringUtils.SplitInto(",a,,b,", ",", pieces);
        StringUtils.SplitInto("x--y--", "--", pieces);
        StringUtils.SplitInto("whole", "", pieces);
        // Pieces are appended to what the list already holds, and an empty separator leaves the
        // text whole.
        Assert.Equal(["first", "a", "b", "x", "y", "whole"], pieces);
    }

    [Fact]
    public void Numbers_are_written_out()
    {
        string ordinals = string.Join(' ', new[] { 0, 1, 2, 3, 4, 11, 12, 13, 21, 112, 122 }.Select(StringUtils.ToOrdinals));
        // Numbers ending in 11, 12 or 13 take th in spite of their last digit, so 112 differs from
        // 122; zero gets no suffix.
        Assert.Equal("0 1st 2nd 3rd 4th 11th 12th 13th 21st 112th 122nd", ordinals);
        // Zero has no Roman form and becomes an empty text, which explains the trailing space.
        Assert.Equal("MCMXCIV MMMCMXCIX ", string.Join(' ', new[] { 1994, 3999, 0 }.Select(StringUtils.ToRoman)));
        Assert.Throws<ArgumentOutOfRangeException>(() => StringUtils.ToRoman(4000));
    }

    /// <summary>
    /// A null counts as an empty text, so the distance is the length of the other one.
    /// </summary>
    [Theory]
    [InlineData("kitten", "sitting", 3)]
    [InlineData(null, "abc", 3)]
    [InlineData("abc", "abc", 0)]
    [InlineData("ab", "", 2)]
    public void Texts_are_some_letters_apart(string? source, string? target, int distance) =>
        Assert.Equal(distance, StringUtils.LevenshteinDistance(source, target));

    [Fact]
    public void Identifiers_have_their_length()
    {
        Assert.Matches("^[0-9A-Za-z]{16}$", StringUtils.RandomGUID(16));
        Assert.Equal("", StringUtils.RandomGUID(-3));
    }

    [Fact]
    public void A_picture_knows_the_colours_that_it_has_most_of()
    {
        Color half = Color.White.WithAlpha(0.2f);
        Picture picture = new(4, 2, [Color.Red, Color.Blue, Color.Red, Color.Red, half, half, half, half]);
        // Three pixels are red and four are faint white, so the answer depends on whether the
        // transparent ones are counted.
        Assert.Equal((Color.Red, half),
            (DominantColorPicker.GetDominantColor(picture), DominantColorPicker.GetDominantColor(picture, ignoreTransparentPixels: false)));
        Assert.Equal([Color.Red, Color.Blue], DominantColorPicker.GetDominantColors(picture, 5));
        Assert.Equal(Color.Red, DominantColorPicker.GetDominantColorByPercentage(picture, 0.3f));
        // Red and blue are averaged evenly here, although red has three pixels to blue's one.
        Assert.Equal(new Color(0.5f, 0, 0.5f), DominantColorPicker.GetDominantColorByPercentage(picture, 0.5f));
        Assert.Equal(Color.Black, DominantColorPicker.GetDominantColorByPercentage(new(1, 1), 1));
    }
}
