using Engine;
using KZRA.Core;
using Varrow;

namespace Brackwen.WorldCamFeature;

// The view of whatever has its sheet open.
public sealed partial class WorldCam
{
    // In units of the interface.
    private const float SheetWidth = 1080, SheetHeight = 960;

    /// <summary>So far from the middle of the free part something can still be seen, as a part of its size: buttons stand along the edges.</summary>
    private const float InSight = 0.38f;

    /// <summary>How much of the blending time the view takes from one thing to the next.</summary>
    private const float NextFocusPart = 0.95f;

    private ISheetData? _focused;

    /// <summary>Shows something that has its sheet open; fingers do not move the view.</summary>
    public bool IsFocusing { get; private set; }

    private void OnSheetShown(ISheetData sheetData)
    {
        _focused = sheetData;
        List<Vector3> points = Lend<List<Vector3>>.Take();
        if (TryResolve(sheetData, points)) Focus(points);
        else Logger.Error<WorldCam>(sheetData as EngineObject, "Cannot resolve focus for {0}", sheetData);
        Lend<List<Vector3>>.Return(points);
    }

    /// <summary>Brings something of the world into view that may have a sheet, without opening that.</summary>
    public void LookAt(object identifier, bool zooms = true)
    {
        List<Vector3> points = Lend<List<Vector3>>.Take();
        if (TryResolve(identifier, points))
        {
            MoveTo(points.Aggregate(Vector3.Zero, static (sum, point) => sum + point) / points.Count);
            if (zooms) ZoomTo(points);
        }
        Lend<List<Vector3>>.Return(points);
    }

    /// <summary>
    /// Brings a place of the world into the part of the screen that a page leaves free, if it isn't there: above it, or in a wide window beside it.
    /// </summary>
    public void LookBesidePage(Vector3 place)
    {
        Vector2 covered = CoveredBySheet();
        Rect free = new(Screen.IsMirrored ? covered.X : 0, covered.Y, 1 - covered.X, 1 - covered.Y);
        Vector2 off = (Vector2)normalCam.WorldToViewport(place) - free.Center;
        if (MathF.Abs(off.X) < free.Width * InSight && MathF.Abs(off.Y) < free.Height * InSight) return;
        Vector2 wanted = free.Center * 2 - Vector2.One;
        Vector3 middle = place - normalCam.Transform.Rotation * new Vector3(wanted.X * normalCam.Aspect, wanted.Y, 0) * TargetOrthoSize;
        Vector3 forward = normalCam.Transform.Forward;
        MoveTo(middle + forward * ((normalMove.Position.Y - middle.Y) / forward.Y));
    }

    /// <summary>How much of the width or the height.</summary>
    private static Vector2 CoveredBySheet()
    {
        Vector2 screen = (Vector2)Screen.Size / Screen.Scale;
        return Screen.IsWide ? new(SheetWidth / screen.X, 0) : new(0, SheetHeight / screen.Y);
    }

    private static bool TryResolve(ISheetData sheetData, List<Vector3> points) =>
        WorldCamFocusResolvingStatics.TryResolveFocus(sheetData, points) || (sheetData.Identifier is { } identifier && TryResolve(identifier, points));

    private static bool TryResolve(object identifier, List<Vector3> points)
    {
        if (WorldCamFocusResolvingStatics.TryResolveFocus(identifier, points)) return true;
        if (!SheetTriggerBox.Map.TryGetValue(identifier, out SheetTriggerBox? box)) return false;
        points.AddRange(box.WorldViewPoints);
        return true;
    }

    /// <summary>Fits points into the part of the screen that a sheet leaves free: above it, or in a wide window beside it.</summary>
    private void Focus(IReadOnlyList<Vector3> worldCorners)
    {
        Rect area = SeenBy(focusCam, worldCorners);
        Vector2 covered = CoveredBySheet();
        float size = MathF.Max(area.Height / 2 / (1 - covered.Y), area.Width / 2 / focusCam.Aspect / (1 - covered.X));
        // Before it has its distance, the camera may stand below the ground.
        UpdateOffsetDistanceAndShadow(size, focusDist);
        float side = Screen.IsMirrored ? -1 : 1;
        Vector3 aim = new(area.Center.X + side * covered.X * size * focusCam.Aspect, area.Center.Y - covered.Y * size, 0);

        Ray ray = new(focusCam.View.Inverse.Point(aim), focusCam.Transform.Forward);
        Vector3 place = new Plane(Vector3.Up, focusMove.Position).Hit(ray, out float distance) ? ray.At(distance) : ray.Origin;
        MoveFocus((place - focusMove.Position).Flat(), size);
        blender.BlendTo(1, focusDuration);
        IsFocusing = true;
        SwitchAudio();
    }

    private void MoveFocus(Vector3 way, float size)
    {
        Tweens.Kill(focusCam);
        if (IsFocusing)
        {
            float seconds = focusDuration * NextFocusPart;
            focusMove.TweenMove(focusMove.Position + way, seconds).Ease(Ease.InOutSine).Id(focusCam);
            Tween.Value(() => focusCam.HalfHeight, height => focusCam.HalfHeight = height, size, seconds).Ease(Ease.InOutSine).Id(focusCam).Link(focusCam);
            return;
        }
        focusMove.Position += way;
        focusCam.HalfHeight = size;
    }

    private void Unfocus()
    {
        if (!IsFocusing) return;
        UpdateOffsetDistanceAndShadow(normalCam.HalfHeight, normalDist);
        Tweens.Kill(focusCam);
        if (unfocusInPlace)
        {
            normalMove.Position = normalMoveReference.Position = focusMove.Position;
            UpdateViewBounds();
            MoveReference(Vector3.Zero);
        }
        IsFocusing = false;
        _focused = null;
        SwitchAudio();
        blender.BlendTo(0, focusDuration);
    }
}
