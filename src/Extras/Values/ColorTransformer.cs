/*
 * Turns a bool, an int, a float or a colour into a colour and runs it through the list of
 * transformations. The other ways in lead to TransformColor, which gets its result from Calculate
 * and then raises the four events. Each Transformation works out a whole changed colour by its
 * type, then takes over just the chosen channels. No result is kept between calls.
 */
using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>Changes the colours it gets, one step after another, and passes the result on. A number stands for all four channels.</summary>
public sealed class ColorTransformer : SceneComponent
{
    public List<Transformation> transformations = [];
    public DesignerEvent onValue = new();
    public DesignerEvent<Color> onValueColor = new();
    public DesignerEvent<Vector3> onValueVector3 = new();
    public DesignerEvent<Vector4> onValueVector4 = new();

    [Flags]
    public enum Channel { R = 1, G = 2, B = 4, A = 8 }

    /// <summary>
    /// The numbers matter: below SetColor (1000) Change takes its operands from a and b, from there
    /// on from ca and cb. A new member that works by a number needs a value below 1000, or has to
    /// read a itself, as Lerp does.
    /// </summary>
    public enum Type
    {
        // By the number a
        Set = 0, Add = 1, Subtract = 2, Multiply = 3, Divide = 4, Min = 10, Max = 11, HueShift = 20, SaturationAdd = 21, ValueAdd = 22,
        /// <summary>Between a and b.</summary>
        Clamp = 100,
        // By the colour ca
        SetColor = 1000, AddColor = 1001, SubtractColor = 1002, MultiplyColor = 1003, DivideColor = 1004, MinColor = 1010, MaxColor = 1011,
        /// <summary>Lies over ca.</summary>
        BlendAlpha = 1020,
        /// <summary>Lies under ca.</summary>
        BlendAlphaFlip = 1021,
        BlendAdditive = 1022, BlendAdditiveFlip = 1023,
        /// <summary>Between ca and cb.</summary>
        ClampColor = 1100,
        Invert = 2000,
        /// <summary>Goes by a towards ca.</summary>
        Lerp = 3000,
    }

    public void TransformBool(bool b) => TransformFloat(b ? 1 : 0);

    /// <summary>Takes a number from 0 to 255.</summary>
    public void TransformInt(int v) => TransformFloat((v & 255) / 255f);

    /// <summary>
    /// Alpha gets the number too: 0.5 becomes (0.5, 0.5, 0.5, 0.5). An int of 300 arrives here as
    /// 44 / 255, since its low eight bits alone are kept.
    /// </summary>
    public void TransformFloat(float v) => TransformColor(new(v, v, v, v));

    public void TransformColor(Color c)
    {
        c = Calculate(c);
        onValue.Invoke();
        onValueColor.Invoke(c);
        onValueVector3.Invoke(new(c.R, c.G, c.B));
        onValueVector4.Invoke(new(c.R, c.G, c.B, c.A));
    }

    /// <summary>
    /// Raises no event. The order of steps counts: 0.5 through Max 0.6 and then Min 0.4 gives 0.4,
    /// the other way round 0.6. An empty list returns the colour unchanged.
    /// </summary>
    public Color Calculate(Color color)
    {
        foreach (Transformation step in transformations) color = step.Calculate(color);
        return color;
    }

    public sealed class Transformation
    {
        public Type type;

        /// <summary>The channels that are changed. The others stay as they are.</summary>
        public Channel channels = Channel.R | Channel.G | Channel.B | Channel.A;
        public float a, b;
        public Color ca, cb;

        internal Color Calculate(Color c)
        {
            // Worked out from all four channels before the choice, so a channel that is not chosen
            // can still affect the others, as in a hue shift.
            Color changed = Change(c);
            return new(
                (channels & Channel.R) != 0 ? changed.R : c.R,
                (channels & Channel.G) != 0 ? changed.G : c.G,
                (channels & Channel.B) != 0 ? changed.B : c.B,
                (channels & Channel.A) != 0 ? changed.A : c.A);
        }

        private Color Change(Color c)
        {
            (Color x, Color y) = type < Type.SetColor ? (new(a, a, a, a), new(b, b, b, b)) : (ca, cb);
            // Clamp applies the upper bound first and the lower one last, so the lower wins if
            // they are swapped: with a = 0.8 and b = 0.2, 0.5 becomes 0.2 and then 0.8. Dividing
            // by 0 throws nothing but gives infinity or NaN.
            return type switch
            {
                Type.Set or Type.SetColor => x,
                Type.Add or Type.AddColor => c + x,
                Type.Subtract or Type.SubtractColor => c - x,
                Type.Multiply or Type.MultiplyColor => c * x,
                Type.Divide or Type.DivideColor => Each(c, x, static (v, by) => v / by),
                Type.Min or Type.MinColor => Each(c, x, MathF.Min),
                Type.Max or Type.MaxColor => Each(c, x, MathF.Max),
                Type.Clamp or Type.ClampColor => Each(Each(c, y, MathF.Min), x, MathF.Max),
                Type.HueShift => ColorUtils.ShiftHSV(c, a),
                Type.SaturationAdd => ColorUtils.OffsetHSV(c, ds: a),
                Type.ValueAdd => ColorUtils.OffsetHSV(c, dv: a),
                Type.BlendAlpha => ColorUtils.Blend(c, ca),
                Type.BlendAlphaFlip => ColorUtils.Blend(ca, c),
                Type.BlendAdditive => ColorUtils.Blend(c, ca, ColorUtils.BlendFunc.AlphaAdd),
                Type.BlendAdditiveFlip => ColorUtils.Blend(ca, c, ColorUtils.BlendFunc.AlphaAdd),
                Type.Invert => new Color(1, 1, 1, 1) - c,
                Type.Lerp => Color.Lerp(c, ca, a),
                _ => c,
            };
        }

        private static Color Each(Color one, Color other, Func<float, float, float> change) => new(
            change(one.R, other.R), change(one.G, other.G), change(one.B, other.B), change(one.A, other.A));
    }
}
