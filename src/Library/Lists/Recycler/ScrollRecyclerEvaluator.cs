using Engine;
using KZRA.Core;

namespace OstrelExtra.UI;

/// <summary>Fills the slots that can be seen in a scroll area. However much it scrolls, it looks once in a frame.</summary>
public sealed class ScrollRecyclerEvaluator : ARecyclerEvaluator
{
    public UiScroll? scroll;

    /// <summary>Gets ready when it wakes up; otherwise with the first data.</summary>
    public bool initOnWake = true;

    /// <summary>What the content holds at first goes.</summary>
    public bool clearOnInit = true;

    private bool _hasInit, _evaluationQueued;
    private int _changedInFrame;
    private UiRect? _viewport, _content;

    public UiScroll? Scroll => scroll;

    public void TryInit()
    {
        if (_hasInit) return;
        _hasInit = true;
        (_viewport, _content) = (scroll?.Viewport, scroll?.Content);
        if (clearOnInit) _content?.ClearChildren(immediate: true);
    }

    public override void Evaluate()
    {
        TryInit();
        // Nothing is laid out while it is off, so it looks when it comes back.
        _evaluationQueued = !IsOn;
        if (!IsOn || _viewport == null || _content == null) return;
        SetBatching(true);
        bool isChanged = MatchCount();
        // What changed earlier in this frame has not found its place yet; new slots even stand all in one.
        if (isChanged || _changedInFrame == FrameTime.Frame) _content.RebuildLayout();
        Matrix4 toView = _viewport.FromWorld;
        isChanged |= RemoveOutside(toView);
        isChanged |= AddInside(toView);
        SetBatching(false);
        if (!isChanged) return;
        // The new views may have another size than their slots had.
        _changedInFrame = FrameTime.Frame;
        OnNeedEvaluate();
        InvokeEvaluationChanged();
    }

    protected override void OnNeedEvaluate() => _evaluationQueued |= IsActive;

    protected override void _ProcessAddingHolder(RecyclerHolder holder)
    {
        base._ProcessAddingHolder(holder);
        holder.Transform.SetParent(_content);
        holder.Transform.ResetToIdentity();
    }

    protected override void OnCreated()
    {
        if (initOnWake) TryInit();
    }

    protected override void OnEnabled() => this.Listen(scroll?.Moved, OnScrollChanged);

    protected override void OnLateUpdate()
    {
        if (IsActive && _evaluationQueued) Evaluate();
    }

    private void OnScrollChanged(Vector2 _) => OnNeedEvaluate();

    /// <summary>Makes or removes slots until there is one for each row. New ones have the size that their view usually needs.</summary>
    private bool MatchCount()
    {
        IRecyclerData data = Recycler.Data!;
        int count = data.GetViewDataCount();
        if (Holders.Count == count) return false;
        while (Holders.Count > count) _DoRemoveHolderAt(Holders.Count - 1);
        while (Holders.Count < count) _DoAddHolder(Provider.ProvideHolder());
        for (int i = 0; i < count; i++) Provider.ProvideViewTemplate(data.GetViewData(i))?.ModifyDefaultHolder(Holders[i]);
        return true;
    }

    private bool RemoveOutside(in Matrix4 toView)
    {
        bool isChanged = false;
        for (int i = 0; i < Holders.Count; i++)
            if (Holders[i].View != null && !IsInside(Holders[i].RectTransform, toView)) isChanged |= ReleaseView(Holders[i]);
        return isChanged;
    }

    private bool AddInside(in Matrix4 toView)
    {
        bool isChanged = false;
        for (int i = 0; i < Holders.Count; i++)
        {
            if (Holders[i].View != null || !IsInside(Holders[i].RectTransform, toView)) continue;
            Holders[i].HoldView(Provider.ProvideView(Recycler.Data!.GetViewData(i)));
            isChanged |= Holders[i].View != null;
        }
        return isChanged;
    }

    /// <summary>Touching the edge is enough.</summary>
    private bool IsInside(UiRect slot, in Matrix4 toView)
    {
        Rect view = _viewport!.Rect;
        Vector3 a = toView.Point(slot.PointToWorld(slot.Rect.Min)), b = toView.Point(slot.PointToWorld(slot.Rect.Max));
        return Math.Min(a.X, b.X) <= view.Max.X && Math.Max(a.X, b.X) >= view.Min.X
            && Math.Min(a.Y, b.Y) <= view.Max.Y && Math.Max(a.Y, b.Y) >= view.Min.Y;
    }
}
