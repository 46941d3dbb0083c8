/*
 * Corrects the size on creation, on enabling and after each size change, by shifting SizeDelta.
 */
using Engine;
using OstrelExtra;

namespace KZRA.Core;

/// <summary>Holds its rectangle at one size, whatever else sets it.</summary>
public sealed class RectTransformSizeQuickForcer : SceneComponent
{
    public Vector2 size;
    public Axis2D axes = Axis2D.X | Axis2D.Y;

    /// <summary>Complains about whoever set another size.</summary>
    public bool logValidateError;

    /// <summary>
    /// Set during the write below, which can raise OnRectSizeChanged and so lead back here.
    /// </summary>
    private bool _isForcing;

    public void DoForceSize()
    {
        if (_isForcing) return;
        Vector2 current = UiRect!.Size, wanted = current;
        // An axis left untouched here keeps its current value and adds zero below.
        axes.TransferValue(size, ref wanted);
        if (wanted.Equals(current)) return;
        if (logValidateError) Log.Error($"Size must be {wanted} (currently {current}) {Name}", this);
        _isForcing = true;
        // At 80 with 100 wanted, this adds 20.
        UiRect.SizeDelta += wanted - current;
        _isForcing = false;
    }

    protected override void OnCreated() => DoForceSize();

    protected override void OnEnabled() => DoForceSize();

    protected override void OnRectSizeChanged() => DoForceSize();
}
