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
