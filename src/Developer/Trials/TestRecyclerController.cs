using Engine;

namespace OstrelExtra.UI;

/// <summary>Fills a long list with rows of random heights.</summary>
public sealed class TestRecyclerController : SceneComponent
{
    public Recycler? recycler;
    public int count = 20;

    /// <summary>How many rows stand below a heading.</summary>
    public RangeInteger sectionSize = new(5, 10);
    public RangeFloat height = new(80, 120);

    private readonly TestRecyclerData _data = new();

    public void Fill() => _data.Fill(count, sectionSize, height);

    protected override void OnStarted()
    {
        Fill();
        recycler?.InjectData(_data);
    }
}
