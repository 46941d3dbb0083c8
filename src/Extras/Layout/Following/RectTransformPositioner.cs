/*
 * Passes each read and write straight on to the rectangle that Target names, and keeps no copy of
 * any number. The properties for a single number go through the one for the whole vector, which
 * goes through Target, so a change of target counts from the next access on.
 */
using Engine;

namespace OstrelExtra;

/// <summary>Offers every number of a rectangle's place on its own, for bindings, events and clips that can set only one value.</summary>
public sealed class RectTransformPositioner : SceneComponent
{
    /// <summary>Moved in place of this object's own rectangle.</summary>
    public UiRect? customTarget;

    /// <summary>
    /// Falls back to this object's own rectangle while there is no custom one. Setting it moves
    /// nothing; it only chooses what later calls act on.
    /// </summary>
    public UiRect Target { get => customTarget.OrNull() ?? UiRect!; set => customTarget = value; }

    public Vector2 AnchoredPosition { get => Target.AnchoredPosition; set => Target.AnchoredPosition = value; }
    /// <summary>
    /// The vector is a value type, so a changed copy has to be written back whole. Setting 5 at
    /// (10, 20) gives (5, 20); the other pairs below work alike.
    /// </summary>
    public float AnchoredPositionX { get => AnchoredPosition.X; set => AnchoredPosition = AnchoredPosition with { X = value }; }
    public float AnchoredPositionY { get => AnchoredPosition.Y; set => AnchoredPosition = AnchoredPosition with { Y = value }; }

    /// <summary>
    /// Equals the size of the rectangle only while AnchorMin and AnchorMax are the same.
    /// </summary>
    public Vector2 SizeDelta { get => Target.SizeDelta; set => Target.SizeDelta = value; }
    public float SizeDeltaX { get => SizeDelta.X; set => SizeDelta = SizeDelta with { X = value }; }
    public float SizeDeltaY { get => SizeDelta.Y; set => SizeDelta = SizeDelta with { Y = value }; }

    public Vector2 OffsetMin { get => Target.OffsetMin; set => Target.OffsetMin = value; }
    public float OffsetMinX { get => OffsetMin.X; set => OffsetMin = OffsetMin with { X = value }; }
    public float OffsetMinY { get => OffsetMin.Y; set => OffsetMin = OffsetMin with { Y = value }; }

    public Vector2 OffsetMax { get => Target.OffsetMax; set => Target.OffsetMax = value; }
    public float OffsetMaxX { get => OffsetMax.X; set => OffsetMax = OffsetMax with { X = value }; }
    public float OffsetMaxY { get => OffsetMax.Y; set => OffsetMax = OffsetMax with { Y = value }; }

    public Vector2 AnchorMin { get => Target.AnchorMin; set => Target.AnchorMin = value; }
    public float AnchorMinX { get => AnchorMin.X; set => AnchorMin = AnchorMin with { X = value }; }
    public float AnchorMinY { get => AnchorMin.Y; set => AnchorMin = AnchorMin with { Y = value }; }

    public Vector2 AnchorMax { get => Target.AnchorMax; set => Target.AnchorMax = value; }
    public float AnchorMaxX { get => AnchorMax.X; set => AnchorMax = AnchorMax with { X = value }; }
    public float AnchorMaxY { get => AnchorMax.Y; set => AnchorMax = AnchorMax with { Y = value }; }

    public Vector2 Pivot { get => Target.Pivot; set => Target.Pivot = value; }
    public float PivotX { get => Pivot.X; set => Pivot = Pivot with { X = value }; }
    public float PivotY { get => Pivot.Y; set => Pivot = Pivot with { Y = value }; }
}
