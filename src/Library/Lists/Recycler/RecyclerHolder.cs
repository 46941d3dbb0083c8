using Engine;

namespace OstrelExtra.UI;

/// <summary>The place of one row in a long list. It is always there, its view only while it can be seen.</summary>
public sealed class RecyclerHolder : SceneComponent
{
    /// <summary>The slot has another size, so others may come into sight or leave it.</summary>
    public event Action<RecyclerHolder>? OnPossibleVisibilityChange;

    public IRecyclerView? View { get; private set; }

    public UiRect RectTransform => UiRect!;

    public void HoldView(IRecyclerView? view)
    {
        ReleaseView();
        if (view == null) return;
        View = view;
        view.OnNeedHolderChange += Modify;
        view.JumpInHolder(this);
        view.ModifyHolder(this);
    }

    public void ReleaseView()
    {
        View?.OnNeedHolderChange -= Modify;
        View = null;
    }

    public void InvokePossibleVisibilityChange() => OnPossibleVisibilityChange?.Invoke(this);

    private void Modify(IRecyclerView view) => view.ModifyHolder(this);
}
