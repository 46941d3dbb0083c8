using Engine;

/// <summary>Lifts a text that rises in the world as far as it takes to keep its whole way clear of the signs that stand there.</summary>
public sealed class AboveSigns : SceneComponent
{
    /// <summary>Lies below this.</summary>
    [Needed] public WorldLabel text = null!;

    /// <summary>How far the text rises by itself, in units of the world.</summary>
    public float way = 4;

    private bool _isPlaced;

    protected override void OnEnabled()
    {
        Transform.LocalPosition = default;
        _isPlaced = false;
    }

    protected override void OnLateUpdate()
    {
        // Who walks through the yard sees no signs.
        if (_isPlaced || SceneCamera.Main is not { Perspective: false } camera) return;
        _isPlaced = true;
        Vector3 place = text.Transform.Position;
        Vector2 middle = (Vector2)camera.WorldToScreen(place), half = text.Layout.Size / 2 * text.Transform.LossyScale.X * Screen.Height / 2 / camera.HalfHeight;
        float unit = camera.WorldToScreen(place + Vector3.Up).Y - middle.Y;
        Transform.LocalPosition = Vector3.Up * (WorldPin.WayAbove(Rect.Between(middle - half, middle + half + new Vector2(0, way * unit))) / unit);
    }
}
