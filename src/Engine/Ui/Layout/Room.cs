namespace Engine;

/// <summary>How much room something needs, how much it likes, and which part it takes of what is left over: along one axis.</summary>
public readonly record struct Room(float Min, float Preferred, float Flexible = 0)
{
    /// <summary>What stands on a rectangle says together; the preferred length is −1 if none of it has one.</summary>
    internal static Room SaidBy(UiRect rect, int axis)
    {
        Highest min = new(), preferred = new(), flexible = new();
        IReadOnlyList<SceneComponent> components = rect.Object.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not ILayoutSize size || !components[i].IsOn) continue;
            try
            {
                int priority = size.LayoutPriority;
                min.Add(axis == 0 ? size.MinWidth : size.MinHeight, priority);
                preferred.Add(axis == 0 ? size.PreferredWidth : size.PreferredHeight, priority);
                flexible.Add(axis == 0 ? size.FlexibleWidth : size.FlexibleHeight, priority);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, components[i]);
            }
        }
        return new(min.Or(0), preferred.IsSet ? MathF.Max(min.Or(0), preferred.Or(0)) : -1, flexible.Or(0));
    }

    /// <summary>Without a preferred length a rectangle takes what is left over, or else keeps its own.</summary>
    internal Room With(float ownLength)
    {
        if (Preferred >= 0) return this;
        float length = Flexible > 0 ? Min : MathF.Max(Min, ownLength);
        return new(length, length, Flexible);
    }

    /// <summary>The value of the highest priority; among equals, the largest.</summary>
    private struct Highest
    {
        private float _value;
        private int _priority;

        public bool IsSet { get; private set; }

        public void Add(float value, int priority)
        {
            // Lines per width can end in a division by 0, and sizes would never recover from it.
            if (value < 0 || !float.IsFinite(value)) return;
            if (IsSet && (priority < _priority || priority == _priority && value <= _value)) return;
            (_value, _priority, IsSet) = (value, priority, true);
        }

        public readonly float Or(float other) => IsSet ? _value : other;
    }
}
