using Engine;

namespace Varrow;

/// <summary>Gives parts of a screen other sizes where it is wider than high, as windows on desktops are.</summary>
public sealed class WideLayout : SceneComponent
{
    public List<Part> parts = [];

    private (Vector2 Size, Vector3 Scale)[]? _narrow;

    protected override void OnEnabled() => Refresh();

    protected override void OnRectSizeChanged() => Refresh();

    private void Refresh()
    {
        bool isWide = UiRect!.Size.X > UiRect.Size.Y;
        _narrow ??= [.. parts.Select(static part => (part.rect.SizeDelta, part.rect.LocalScale))];
        for (int i = 0; i < parts.Count; i++)
        {
            Part part = parts[i];
            (part.rect.SizeDelta, part.rect.LocalScale) = isWide ? (new(part.width, part.height), Vector3.One * part.scale) : _narrow[i];
        }
    }

    public sealed class Part
    {
        [Needed] public UiRect rect = null!;
        public float width, height, scale = 1;
    }
}
