using Engine;

namespace OstrelExtra.UI;

/// <summary>A list of any length that has views only for the rows in sight, and uses them again for those that follow.</summary>
public sealed class Recycler : SceneComponent
{
    public IRecyclerProvider? provider;
    [Needed] public ARecyclerEvaluator evaluator = null!;

    private bool _hasInit;

    public IRecyclerProvider Provider => provider ?? throw new InvalidOperationException($"{this} has no provider");

    public IRecyclerData? Data { get; private set; }

    public void InjectData(IRecyclerData data)
    {
        TryInit();
        Data?.OnViewDatasChanged -= OnViewDatasChanged;
        Data = data;
        data.OnViewDatasChanged += OnViewDatasChanged;
        evaluator.SetActive(true);
        UpdateContent();
    }

    /// <summary>Gives all views and slots back.</summary>
    public void UnjectData()
    {
        Data?.OnViewDatasChanged -= OnViewDatasChanged;
        evaluator.SetActive(false);
        evaluator.RemoveAll();
    }

    /// <summary>Shows the data as it is now.</summary>
    public void UpdateContent()
    {
        TryInit();
        evaluator.ReleaseViews();
        evaluator.Evaluate();
    }

    public void TryInit()
    {
        if (_hasInit) return;
        _hasInit = true;
        Provider.Recycler = this;
        evaluator.Recycler = this;
    }

    private void OnViewDatasChanged(IRecyclerData _) => UpdateContent();
}
