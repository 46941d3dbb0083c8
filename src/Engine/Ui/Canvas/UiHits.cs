namespace Engine;

/// <summary>What a finger on the screen touches.</summary>
public static class UiHits
{
    /// <summary>Adds all graphics at a screen point that stop fingers, from front to back.</summary>
    public static void Find(Vector2 screenPoint, List<UiGraphic> into)
    {
        IReadOnlyList<UiCanvas> canvases = UiCanvas.InDrawingOrder;
        for (int i = canvases.Count - 1; i >= 0; i--)
        {
            if (canvases[i].UiRect is not { } rect) continue;
            Search search = new(screenPoint, canvases[i], into);
            search.Visit(rect, UiGroup.CanBeHit(rect));
        }
    }

    /// <summary>Goes through one canvas against the order of drawing.</summary>
    private readonly struct Search(Vector2 screenPoint, UiCanvas canvas, List<UiGraphic> into)
    {
        private readonly bool _isOnScreen = canvas.Mode == CanvasMode.Overlay;
        private readonly Matrix4 _toScreen = canvas.ToScreen;

        public void Visit(UiRect rect, bool canBeHit)
        {
            Matrix4 toScreen = _isOnScreen ? rect.ToWorld : _toScreen * rect.ToWorld;
            if (!toScreen.FindBehind(screenPoint, out Vector2 point)) return;
            if (rect.OwnMask is not { } mask || mask.Area.Contains(point)) VisitChildren(rect, canBeHit);
            if (!canBeHit) return;
            IReadOnlyList<SceneComponent> components = rect.Object.Components;
            for (int i = components.Count - 1; i >= 0; i--)
                if (components[i] is UiGraphic { IsOn: true } graphic && graphic.Contains(point) && graphic.IsHit) into.Add(graphic);
        }

        private void VisitChildren(UiRect rect, bool canBeHit)
        {
            for (int i = rect.Children.Count - 1; i >= 0; i--)
            {
                if (rect.Children[i] is not UiRect { Object.ActiveInScene: true } child) continue;
                if (child.OwnCanvas is { } own && (own.DrawsAlone || !own.IsOn)) continue;
                UiGroup? group = child.OwnGroup;
                Visit(child, group == null ? canBeHit : group.BlocksHits && (canBeHit || group.IgnoreParents));
            }
        }
    }
}
