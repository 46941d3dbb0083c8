namespace Engine;

// The rectangle's part in the layout.
public sealed partial class UiRect
{
    private Room _saidWidth, _saidHeight;
    private int _askedForWidth, _askedForHeight;

    internal bool IsLayoutMarked { get; set; }

    /// <summary>Something on the rectangle takes part in the layout.</summary>
    internal bool HasLayoutStep
    {
        get
        {
            for (int i = 0; i < Object.Components.Count; i++)
                if (Object.Components[i] is ILayoutStep and SceneComponent { IsOn: true }) return true;
            return false;
        }
    }

    /// <summary>Something here wants another size: the next layout step sees to it and to all that depend on it.</summary>
    public void MarkLayout()
    {
        if (Object.ActiveInScene) LayoutPass.Mark(this);
    }

    /// <summary>
    /// Lays out the rectangle and all that depends on it inside the call; the sizes can be read afterwards. From within
    /// a layout of the same rectangles it only marks them.
    /// </summary>
    public void RebuildLayout()
    {
        if (Object.ActiveInScene) LayoutPass.Rebuild(this);
    }

    /// <summary>
    /// How much room what stands on the rectangle wants, by its <see cref="ILayoutSize"/>; axis 0 is the width. Where
    /// nothing says what it prefers, it wants to stay as it is.
    /// </summary>
    public Room WantedRoom(int axis)
    {
        // A text takes long to measure and is asked several times in one layout.
        int turn = LayoutPass.Turn;
        ref int asked = ref axis == 0 ? ref _askedForWidth : ref _askedForHeight;
        ref Room said = ref axis == 0 ? ref _saidWidth : ref _saidHeight;
        if (turn == 0 || asked != turn) said = Room.SaidBy(this, axis);
        asked = turn;
        return said.With(_size[axis]);
    }

    // An object comes and goes with the room it takes from its neighbours.

    protected internal override void OnEnabled() => MarkLayout();

    protected internal override void OnDisabled()
    {
        if (ParentRect is { HasLayoutStep: true } parent) parent.MarkLayout();
    }

    private void MarkAfterResizing()
    {
        if (!Object.ActiveInScene || IsLayoutMarked || LayoutPass.Reaches(this)) return;
        if (HasLayoutStep || ParentRect is { HasLayoutStep: true }) MarkLayout();
    }
}
