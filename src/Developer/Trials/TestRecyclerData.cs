/*
 * Holds a list of rows and headings that Fill replaces as a whole, after which listeners are told
 * once. Headings come on top of the requested count, so the list is longer than it.
 */
namespace OstrelExtra.UI;

/// <summary>Rows of any height, with headings between them, for trying out long lists.</summary>
public sealed class TestRecyclerData : IRecyclerData
{
    private readonly List<TestRecyclerViewData> _rows = [];

    public event Action<IRecyclerData>? OnViewDatasChanged;

    public int GetViewDataCount() => _rows.Count;

    public object GetViewData(int index) => _rows[index];

    public void Fill(int count, RangeInteger sectionSize, RangeFloat height)
    {
        _rows.Clear();
        int section = 0, leftInSection = 0;
        for (int row = 1; row <= count; row++)
        {
            // Starts at 0, so the first row gets a heading. With a drawn size of 5, 4 is stored,
            // rows 2 to 5 count it down to 0, and row 6 opens the next section. Sizes must be at
            // least 1.
            if (leftInSection-- == 0)
            {
                _rows.Add(new TestRecyclerViewData2 { index = ++section, height = height.Rnd });
                leftInSection = sectionSize.Rnd - 1;
            }
            _rows.Add(new() { index = row, height = height.Rnd });
        }
        OnViewDatasChanged?.Invoke(this);
    }
}

public class TestRecyclerViewData
{
    public int index;
    public float height;
}

/// <summary>A heading.</summary>
public sealed class TestRecyclerViewData2 : TestRecyclerViewData;
