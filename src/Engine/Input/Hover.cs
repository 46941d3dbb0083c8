namespace Engine;

/// <summary>What one pointer is over: the thing it hits and all above it.</summary>
internal sealed class Hover
{
    private readonly List<SceneObject> _over = [];

    public void MoveTo(SceneObject? target, PointerEvent e)
    {
        e.Target = target;
        for (int i = 0; i < _over.Count; i++)
        {
            SceneObject left = _over[i];
            // What was switched off in between has forgotten the pointer and is entered anew.
            if (left.ActiveInScene && target.Exists() && target.Transform.IsBelow(left.Transform)) continue;
            _over.RemoveAt(i--);
            Handlers.Call<IPointerExit, PointerEvent>(left, e, static (h, e) => h.OnPointerExit(e));
        }
        for (SceneObject? at = target.OrNull(); at != null; at = at.Parent)
        {
            if (_over.Contains(at)) continue;
            _over.Add(at);
            Handlers.Call<IPointerEnter, PointerEvent>(at, e, static (h, e) => h.OnPointerEnter(e));
        }
    }
}
