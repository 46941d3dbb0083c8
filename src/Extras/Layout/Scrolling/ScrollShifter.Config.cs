using Engine;

namespace OstrelExtra;

public sealed partial class ScrollShifter
{
    public sealed class ConfigBase
    {
        public int startIndex;

        /// <summary>Begins with the start item when it wakes up.</summary>
        public bool restartOnAwake = true;

        /// <summary>Begins with it each time that it is switched on.</summary>
        public bool restartOnEnable = true;

        /// <summary>The point of an item that comes to <see cref="scrollPivot"/>.</summary>
        public RectPivot itemPivot = RectPivot.Center;

        public RectPivot scrollPivot = RectPivot.Center;

        /// <summary>Farther items take longer.</summary>
        public bool shiftBySpeed = true;

        /// <summary>Ways from one end to the other in a second.</summary>
        public float shiftSpeed = 1.5f;

        /// <summary>In seconds, where the distance does not count.</summary>
        public float shiftDuration = 0.25f;

        /// <summary>How many items at the start and at the end are never the current one.</summary>
        public Vector2Int indexPadding;

        /// <summary>A swipe ends at an item, at most so many farther on. 0 lets it roll on freely.</summary>
        public int itemsPerSwipe;
    }

    public sealed class ConfigEvents
    {
        /// <summary>There is a next item, or no longer.</summary>
        public DesignerEvent<bool> onStateChanged_ShiftNext = new();

        /// <inheritdoc cref="onStateChanged_ShiftNext"/>
        public DesignerEvent<bool> onStateChanged_ShiftPrev = new();

        /// <summary>Another item is the current one: for dots below the pages.</summary>
        public DesignerEvent<int> onIndexChanged = new();
    }
}
