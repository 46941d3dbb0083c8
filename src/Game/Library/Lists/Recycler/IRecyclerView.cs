namespace OstrelExtra.UI;

/// <summary>One row of a long list while it can be seen.</summary>
public interface IRecyclerView
{
    /// <summary>It wants another size.</summary>
    event Action<IRecyclerView>? OnNeedHolderChange;
    void InjectData(object? data);
    void UnjectData();

    /// <summary>Moves into its slot.</summary>
    void JumpInHolder(RecyclerHolder holder);

    /// <summary>Gives the slot the size it needs.</summary>
    void ModifyHolder(RecyclerHolder holder);

    /// <summary>The same for a slot that is still empty. Only templates are asked.</summary>
    void ModifyDefaultHolder(RecyclerHolder holder);
}
