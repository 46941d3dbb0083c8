/*
 * Passes the rectangle, its size, width and height to four events on enabling and on size, child
 * or parent changes. It does not compare with the last size, so listeners can get equal values
 * again.
 */
using Engine;

namespace KZRA.Core;

/// <summary>Tells how large its rectangle is whenever that may have changed.</summary>
public sealed class RectTransformSizeChangeCallback : SceneComponent
{
    public bool invokeOnEnable = true;

    /// <summary>Once more in the frame after it is switched on.</summary>
    public bool invokeDelayOnEnable;

    public DesignerEvent<UiRect> onSizeChanged = new();
    public DesignerEvent<Vector2> onSizeChanged_Size = new();
    public DesignerEvent<float> onSizeChanged_Width = new();
    public DesignerEvent<float> onSizeChanged_Height = new();

    public void InvokeSizeChange()
    {
        // Read once, so the later events still report this size if a listener of the first resizes
        // the rectangle.
        Vector2 size = UiRect!.Size;
        onSizeChanged.Invoke(UiRect);
        onSizeChanged_Size.Invoke(size);
        onSizeChanged_Width.Invoke(size.X);
        onSizeChanged_Height.Invoke(size.Y);
    }

    protected override void OnEnabled()
    {
        if (invokeOnEnable) InvokeSizeChange();
        // Reads the size anew then.
        if (invokeDelayOnEnable) this.KZRAWait(null, InvokeSizeChange);
    }

    protected override void OnRectSizeChanged() => InvokeSizeChange();

    protected override void OnChildrenChanged() => InvokeSizeChange();

    protected override void OnParentChanged() => InvokeSizeChange();
}
