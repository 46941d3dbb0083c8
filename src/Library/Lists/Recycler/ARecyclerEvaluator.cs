using Engine;

namespace OstrelExtra.UI;

/// <summary>Keeps the slots of a long list and decides which of them need a view.</summary>
public abstract class ARecyclerEvaluator : SceneComponent
{
    private readonly List<RecyclerHolder> _holders = [];

    public event Action<ARecyclerEvaluator>? OnEvaluationChanged;

    public Recycler Recycler { get; set; } = null!;

    /// <summary>Whether there is something to show.</summary>
    public bool IsActive { get; private set; }

    /// <summary>Several slots come or go: it looks again when that is done.</summary>
    public bool IsBatching { get; private set; }

    /// <summary>A holder for each row, in order.</summary>
    public IReadOnlyList<RecyclerHolder> Holders => _holders;

    protected IRecyclerProvider Provider => Recycler.Provider;

    public void SetActive(bool b) => IsActive = b;

    public void SetBatching(bool b) => IsBatching = b;

    /// <summary>Finds out which rows are in sight and gives views to them alone.</summary>
    public abstract void Evaluate();

    public virtual void RemoveAll()
    {
        SetBatching(true);
        for (int i = _holders.Count - 1; i >= 0; i--) _DoRemoveHolderAt(i);
        SetBatching(false);
        OnNeedEvaluate();
    }

    /// <summary>Empties all slots, so that they are filled anew.</summary>
    public void ReleaseViews()
    {
        foreach (RecyclerHolder holder in _holders) ReleaseView(holder);
    }

    protected void _DoRemoveHolderAt(int i)
    {
        _ProcessRemovingHolder(_holders[i]);
        _holders.RemoveAt(i);
    }

    protected void _DoAddHolder(RecyclerHolder holder)
    {
        _holders.Add(holder);
        _ProcessAddingHolder(holder);
    }

    protected virtual void _ProcessAddingHolder(RecyclerHolder holder) =>
        holder.OnPossibleVisibilityChange += Holder_OnPossibleVisibilityChange;

    protected virtual void _ProcessRemovingHolder(RecyclerHolder holder)
    {
        ReleaseView(holder);
        holder.OnPossibleVisibilityChange -= Holder_OnPossibleVisibilityChange;
        Provider.WithholdHolder(holder);
    }

    protected bool ReleaseView(RecyclerHolder holder)
    {
        if (holder.View is not { } view) return false;
        holder.ReleaseView();
        Provider.WithholdView(view);
        return true;
    }

    protected virtual void OnNeedEvaluate()
    {
        if (IsActive && !IsBatching) Evaluate();
    }

    protected void InvokeEvaluationChanged() => OnEvaluationChanged?.Invoke(this);

    private void Holder_OnPossibleVisibilityChange(RecyclerHolder holder) => OnNeedEvaluate();
}
