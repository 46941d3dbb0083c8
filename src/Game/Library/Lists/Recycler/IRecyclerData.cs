namespace OstrelExtra.UI;

/// <summary>What a long list shows.</summary>
public interface IRecyclerData
{
    event Action<IRecyclerData>? OnViewDatasChanged;
    int GetViewDataCount();
    object? GetViewData(int index);
}
