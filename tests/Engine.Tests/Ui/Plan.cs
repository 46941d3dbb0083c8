namespace Engine.Tests;

/// <summary>Builds rectangles of an interface in few words.</summary>
internal static class Plan
{
    public static UiRect Screen() => Add(null, "screen").With<UiCanvas>();

    public static UiRect Add(this UiRect? parent, string name = "", float width = 100, float height = 100)
    {
        UiRect rect = SceneObject.NewRect(name, parent?.Object).UiRect!;
        rect.SizeDelta = new(width, height);
        return rect;
    }

    public static UiRect With<T>(this UiRect rect, Action<T>? set = null) where T : SceneComponent, new()
    {
        T component = rect.Object.Add<T>();
        set?.Invoke(component);
        return rect;
    }

    /// <summary>Left and upper edge in the parent, then the size.</summary>
    public static string Place(this UiRect rect)
    {
        UiRect parent = rect.ParentRect!;
        Vector2 corner = (Vector2)rect.LocalPosition + new Vector2(rect.Rect.XMin, rect.Rect.YMax);
        return $"{corner.X - parent.Rect.XMin:0.##} {parent.Rect.YMax - corner.Y:0.##} {rect.Size.X:0.##} {rect.Size.Y:0.##}";
    }
}

/// <summary>Stands for a text: so many letters of 10 x 20 that break into lines.</summary>
internal class Letters : SceneComponent, ILayoutSize
{
    private int _count;

    public int Count
    {
        get => _count;
        set
        {
            _count = value;
            UiRect!.MarkLayout();
        }
    }

    public float PreferredWidth => Count * 10;
    public float PreferredHeight => MathF.Ceiling(Count * 10 / UiRect!.Size.X) * 20;
}
