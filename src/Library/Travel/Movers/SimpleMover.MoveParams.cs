using Engine;
using KZRA.Core;

namespace OstrelExtra.Pathing;

partial class SimpleMover
{
    /// <summary>How a move is made, and who hears of it. It can serve many moves, one at a time.</summary>
    public class MoveParams
    {
        /// <summary>A note for designers.</summary>
        public string label = "";

        /// <summary>How often the way is made; −1 for ever, 0 once.</summary>
        public int repeats;

        /// <summary>Swing goes back and forth; all others begin at the start again, and end there.</summary>
        public LoopKind repeatType;

        /// <summary>Goes from the end to the start.</summary>
        public bool flip;

        /// <summary>How far along the way it begins.</summary>
        public float offset;

        public Action? onStart, onComplete;

        /// <summary>The move was given up, or cleared away when it was complete.</summary>
        public Action? onKill;

        /// <summary>Hears in every frame how much of the way is done, 0 to 1.</summary>
        public Action<float>? onUpdate;

        public void InvokeStart() => onStart?.Invoke();
        public void InvokeComplete() => onComplete?.Invoke();
        public void InvokeKill() => onKill?.Invoke();

        /// <summary>Where a mover is on a way of length <paramref name="l"/> when it has gone <paramref name="f0"/> in all.</summary>
        public virtual (float Distance, bool IsReversing) CalculateDistance(float f0, float l)
        {
            float distance = flip ? l - (offset + f0) : offset + f0;
            bool isReversing = false;
            if (repeats != 0 && l > 0)
            {
                bool isSwing = repeatType == LoopKind.Swing;
                isReversing = isSwing && MathF.Floor(distance / l) % 2 != 0;
                distance = (float)(isSwing ? MathUtils.PingPong(distance, 0, l) : distance - l * Math.Floor(distance / l));
            }
            return (distance, isReversing != flip);
        }
    }
}
