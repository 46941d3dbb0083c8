using Engine;

namespace KZRA.Core;

public static partial class ColorUtils
{
    public enum HSVValueType
    {
        Hue = 0,
        Saturation = 1,
        Value = 2,
    }

    public enum BlendFunc
    {
        Add = 0,
        Multiply = 1,
        Halfway = 2,
        AlphaBlend = 3,
        AlphaAdd = 4,
    }

    public static Color RandomColor(bool rndAlpha = false) =>
        new(GameRandom.Value, GameRandom.Value, GameRandom.Value, rndAlpha ? GameRandom.Value : 1);

    /// <summary>Moves hue, saturation and value; each wraps round at 1.</summary>
    public static Color ShiftHSV(Color c, float dh = 0, float ds = 0, float dv = 0)
    {
        Vector3 hsv = c.ToHsv();
        return FromHSVVector(new(Shift(hsv.X, dh), Shift(hsv.Y, ds), Shift(hsv.Z, dv))).WithAlpha(c.A);

        static float Shift(float x, float delta) => delta == 0 ? x : x + delta - MathF.Floor(x + delta);
    }

    /// <summary>Moves hue, saturation and value; each stays within 0 and 1.</summary>
    public static Color OffsetHSV(Color c, float dh = 0, float ds = 0, float dv = 0)
    {
        Vector3 hsv = c.ToHsv();
        return FromHSVVector(new(Offset(hsv.X, dh), Offset(hsv.Y, ds), Offset(hsv.Z, dv))).WithAlpha(c.A);

        static float Offset(float x, float delta) => delta == 0 ? x : Math.Clamp(x + delta, 0, 1);
    }

    public static float GetHSVValue(Color c, HSVValueType type = HSVValueType.Hue) => type switch
    {
        HSVValueType.Hue => c.ToHsv().X,
        HSVValueType.Saturation => c.ToHsv().Y,
        HSVValueType.Value => c.ToHsv().Z,
        _ => 0,
    };

    public static Vector3 GetHSVVector(Color c) => c.ToHsv();

    public static Color FromHSVVector(Vector3 v) => Color.FromHsv(v.X, v.Y, v.Z);

    public static Color Blend(Color src, Color dst, BlendFunc blendFunc = BlendFunc.AlphaBlend) => blendFunc switch
    {
        BlendFunc.Add => src + dst,
        BlendFunc.Multiply => src * dst,
        BlendFunc.Halfway => Color.Lerp(src, dst, 0.5f),
        BlendFunc.AlphaBlend => Color.LerpUnclamped(dst, src, src.A),
        BlendFunc.AlphaAdd => Color.Lerp(dst, src, src.A).WithAlpha(Math.Clamp(src.A + dst.A, 0, 1)),
        _ => src,
    };

    public static Color Invert(Color src) => new(1 - src.R, 1 - src.G, 1 - src.B, src.A);

    /// <summary>Evenly spaced.</summary>
    public static Gradient MakeGradient(params Color[] colors) =>
        new(colors.Select((color, i) => new GradientKey(colors.Length == 1 ? 0 : i / (colors.Length - 1f), color)));

    public static Gradient MakeGradient(params (Color Color, float Time)[] colors) =>
        new(colors.Select(key => new GradientKey(key.Time, key.Color)));
}
