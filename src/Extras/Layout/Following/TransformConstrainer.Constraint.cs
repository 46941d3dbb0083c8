/*
 * Holds one property of a transform at a given value along chosen axes. Apply reads the current
 * value, replaces the chosen parts and writes the result back in the same space;
 * TransformConstrainer calls it once each for position, rotation and scale.
 */
using Engine;

namespace OstrelExtra;

public sealed partial class TransformConstrainer
{
    public sealed class Constraint
    {
        /// <summary>
        /// Starts as false, so a new constraint does nothing until it is switched on.
        /// </summary>
        public bool active;

        /// <summary>Holds what the object is within its parent, not in the world. Sizes always count within the parent.</summary>
        public bool localSpace = true;
        public Axis axis = Axis.X | Axis.Y | Axis.Z;

        /// <summary>Held in place of the start value.</summary>
        public Vector3? specificValue;

        public void Apply(Transform transform, TransformProperty property, Vector3 startValue)
        {
            if (!active) return;
            Vector3 current = GetValue(transform, property), result = current;
            // The result begins as the current value, so axes that are not chosen stay free. With
            // Y alone, a start of (1, 2, 3) and a current (5, 6, 7) give (5, 2, 7).
            axis.TransferValue(specificValue ?? startValue, ref result);
            if (result != current) SetValue(transform, property, result);
        }

        private Vector3 GetValue(Transform transform, TransformProperty property) => property switch
        {
            TransformProperty.Position => localSpace ? transform.LocalPosition : transform.Position,
            TransformProperty.Rotation => localSpace ? transform.LocalEulerAngles : transform.EulerAngles,
            _ => transform.LocalScale,
        };

        /// <summary>
        /// Has to pick the same space as GetValue, or a value read in one would be written in the
        /// other.
        /// </summary>
        private void SetValue(Transform transform, TransformProperty property, Vector3 value)
        {
            switch (property)
            {
                case TransformProperty.Position when localSpace: transform.LocalPosition = value; break;
                case TransformProperty.Position: transform.Position = value; break;
                case TransformProperty.Rotation when localSpace: transform.LocalEulerAngles = value; break;
                case TransformProperty.Rotation: transform.EulerAngles = value; break;
                default: transform.LocalScale = value; break;
            }
        }
    }
}
