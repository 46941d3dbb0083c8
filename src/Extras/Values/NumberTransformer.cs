/*
 * Runs a number through the steps in transformations and raises the result in several types.
 * TransformBool, TransformInt and TransformFloat turn their input into a double and end in
 * TransformDouble, which calls Calculate once and then invokes the events. Calculate can also be
 * called by itself for a result that raises nothing. The numbered A and B properties write into
 * the same step objects, so a change counts from the next calculation on and does not raise anew
 * what was sent before.
 */
using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>Reckons with the numbers it gets, one step after another, and passes the result on.</summary>
public sealed class NumberTransformer : SceneComponent
{
    /// <summary>
    /// Order matters: with Add 3 and then Multiply by 2, 5 becomes 16; the other way round it
    /// becomes 13.
    /// </summary>
    public List<Transformation> transformations = [];
    public DesignerEvent onValue = new();

    /// <summary>Raised with the result without its fraction.</summary>
    public DesignerEvent<int> onValueInt = new();
    public DesignerEvent<float> onValueFloat = new();
    public DesignerEvent<double> onValueDouble = new();

    /// <summary>Whether it is above 0.</summary>
    public DesignerEvent<bool> onValueBool = new();

    public enum Type
    {
        /// <summary>
        /// Division is on doubles, so a divisor of 0 gives an infinity or NaN and does not throw.
        /// </summary>
        Add = 0, Subtract = 1, Multiply = 2, Divide = 3,
        /// <summary>Keeps the sign of the number.</summary>
        Modulus = 4,
        Power = 5,
        /// <summary>The logarithm to the base a.</summary>
        Log = 6,
        /// <summary>
        /// Min keeps the smaller of the number and a, so it acts as an upper limit: with a at 10,
        /// 12 becomes 10. Max is the lower limit.
        /// </summary>
        Min = 10, Max = 11,
        // Between a and b
        Lerp = 100, LerpUnclamped = 101, InverseLerp = 102, InverseLerpUnclamped = 103, Clamp = 110, Repeat = 111, PingPong = 112,
        /// <summary>
        /// Halves go to the even neighbour: 2.5 becomes 2 and 3.5 becomes 4.
        /// </summary>
        Round = 200,
        /// <summary>Rounds to a decimal places.</summary>
        RoundPoints = 201,
        Ceil = 202, Floor = 203,
        /// <summary>
        /// Angles are in radians, both taken and given.
        /// </summary>
        Sin = 210, Cos = 211, Tan = 212, Cotan = 213, Sinh = 214, Cosh = 215, Tanh = 216, Cotanh = 217, Asin = 220, Acos = 221, Atan = 222,
        /// <summary>
        /// Fraction keeps the sign, so -2.75 gives -0.75. Sqrt of a negative number gives NaN.
        /// </summary>
        Sqrt = 230, Absolute = 231, Exponent = 232, Reciprocal = 233, Truncate = 234, Fraction = 235,
        /// <summary>1 above 0, else 0.</summary>
        Bool = 250,
        /// <summary>
        /// Passes the number on unchanged while no curve is set.
        /// </summary>
        Curve = 300,
    }

    // What events and motions change while the game runs

    public float Transformation_0_A { get => (float)(Step(0)?.a ?? 0); set => Step(0)?.a = value; }
    /// <summary>
    /// While the list has no step at this place, reading gives 0 and a written value is dropped.
    /// </summary>
    public float Transformation_0_B { get => (float)(Step(0)?.b ?? 0); set => Step(0)?.b = value; }
    public float Transformation_1_A { get => (float)(Step(1)?.a ?? 0); set => Step(1)?.a = value; }
    public float Transformation_1_B { get => (float)(Step(1)?.b ?? 0); set => Step(1)?.b = value; }
    public float Transformation_2_A { get => (float)(Step(2)?.a ?? 0); set => Step(2)?.a = value; }
    public float Transformation_2_B { get => (float)(Step(2)?.b ?? 0); set => Step(2)?.b = value; }
    public float Transformation_3_A { get => (float)(Step(3)?.a ?? 0); set => Step(3)?.a = value; }
    public float Transformation_3_B { get => (float)(Step(3)?.b ?? 0); set => Step(3)?.b = value; }
    public float Transformation_4_A { get => (float)(Step(4)?.a ?? 0); set => Step(4)?.a = value; }
    public float Transformation_4_B { get => (float)(Step(4)?.b ?? 0); set => Step(4)?.b = value; }

    public void TransformBool(bool b) => TransformDouble(b ? 1 : 0);
    public void TransformInt(int i) => TransformDouble(i);
    public void TransformFloat(float f) => TransformDouble(f);

    public void TransformDouble(double d)
    {
        double result = Calculate(d);
        // The result is worked out before the first event, so a listener that changes a step does
        // not alter what the later events receive.
        onValue.Invoke();
        onValueInt.Invoke((int)result);
        onValueFloat.Invoke((float)result);
        onValueDouble.Invoke(result);
        onValueBool.Invoke(result > 0);
    }

    public double Calculate(double value)
    {
        // Each step takes what the one before it returned; an empty list returns the input as it
        // came.
        foreach (Transformation step in transformations) value = step.Calculate(value);
        return value;
    }

    private Transformation? Step(int index) => index < transformations.Count ? transformations[index] : null;

    public sealed class Transformation
    {
        public Type type;
        /// <summary>
        /// The second operand is a. Only the kinds from Lerp to PingPong read b, as the other end
        /// of the range; for the Lerp kinds the incoming number is the position between a and b.
        /// </summary>
        public double a, b;
        public Curve? curve;

        internal double Calculate(double d) => type switch
        {
            Type.Add => d + a,
            Type.Subtract => d - a,
            Type.Multiply => d * a,
            Type.Divide => d / a,
            Type.Modulus => d % a,
            Type.Power => Math.Pow(d, a),
            Type.Log => Math.Log(d, a),
            Type.Min => Math.Min(d, a),
            Type.Max => Math.Max(d, a),
            Type.Lerp => MathUtils.Lerp(a, b, d),
            Type.LerpUnclamped => MathUtils.LerpUnclamped(a, b, d),
            Type.InverseLerp => MathUtils.InverseLerp(a, b, d),
            Type.InverseLerpUnclamped => MathUtils.InverseLerpUnclamped(a, b, d),
            Type.Clamp => MathUtils.Clamp(d, a, b),
            Type.Repeat => MathUtils.Repeat(d, a, b),
            Type.PingPong => MathUtils.PingPong(d, a, b),
            Type.Round => Math.Round(d),
            Type.RoundPoints => Math.Round(d, (int)a),
            Type.Ceil => Math.Ceiling(d),
            Type.Floor => Math.Floor(d),
            Type.Sin => Math.Sin(d),
            Type.Cos => Math.Cos(d),
            Type.Tan => Math.Tan(d),
            Type.Cotan => 1 / Math.Tan(d),
            Type.Sinh => Math.Sinh(d),
            Type.Cosh => Math.Cosh(d),
            Type.Tanh => Math.Tanh(d),
            Type.Cotanh => 1 / Math.Tanh(d),
            Type.Asin => Math.Asin(d),
            Type.Acos => Math.Acos(d),
            Type.Atan => Math.Atan(d),
            Type.Sqrt => Math.Sqrt(d),
            Type.Absolute => Math.Abs(d),
            Type.Exponent => Math.Exp(d),
            Type.Reciprocal => 1 / d,
            Type.Truncate => Math.Truncate(d),
            Type.Fraction => d - Math.Truncate(d),
            Type.Bool => d > 0 ? 1 : 0,
            Type.Curve => curve?.At((float)d) ?? d,
            _ => d,
        };
    }
}
