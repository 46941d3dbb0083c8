namespace OstrelExtra.UI;

/// <summary>Makes what a long list consists of, and takes it back.</summary>
public interface IRecyclerProvider
{
    Recycler? Recycler { get; set; }

    /// <summary>The template of the view that would show this, if there is one.</summary>
    IRecyclerView? ProvideViewTemplate(object? data);

    /// <summary>A view that shows this already.</summary>
    IRecyclerView? ProvideView(object? data);
    void WithholdView(IRecyclerView view);
    RecyclerHolder ProvideHolder();
    void WithholdHolder(RecyclerHolder holder);
}

/// <summary>What a long list shows.</summary>
public interface IRecyclerData
{
    event Action<IRecyclerData>? OnViewDatasChanged;
    int GetViewDataCount();
    object? GetViewData(int index);
}

/// <summary>One row of a long list while it can be seen.</summary>
public interface IRecyclerView
{
    /// <summary>Raised when the row needs another size.</summary>
    event Action<IRecyclerView>? OnNeedHolderChange;
    void InjectData(object? data);
    void UnjectData();

    /// <summary>Moves into its slot.</summary>
    void JumpInHolder(RecyclerHolder holder);

    /// <summary>Gives the slot the size it needs.</summary>
    void ModifyHolder(RecyclerHolder holder);

    /// <summary>Gives a slot that is still empty the size it will need. Only templates are asked.</summary>
    void ModifyDefaultHolder(RecyclerHolder holder);
}
