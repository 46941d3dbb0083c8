using Engine;

namespace OstrelExtra;

/// <summary>Draws the canvases of its object and below in the order in which they stand there.</summary>
public sealed class CanvasSorter : SceneComponent
{
    public bool sortOnAwake = true;
    public bool includeInactive = true;

    /// <summary>How far before the camera the first and the last one stand.</summary>
    public RangeFloat distanceRange = new(10000, 1000);

    public int sortingOrderStart;
    public int sortingOrderStep = 10;

    public List<UiCanvas> GetCanvases() => Object.GetAllInChildren<UiCanvas>(includeInactive);

    /// <summary>The distance and the order that each canvas will get.</summary>
    public Dictionary<UiCanvas, (float Distance, int Order)> Calculate()
    {
        List<UiCanvas> canvases = GetCanvases();
        Dictionary<UiCanvas, (float, int)> places = [];
        for (int i = 0; i < canvases.Count; i++)
        {
            float t = canvases.Count < 2 ? 0 : (float)i / (canvases.Count - 1);
            places[canvases[i]] = (distanceRange.Lerp(t), sortingOrderStart + i * sortingOrderStep);
        }
        return places;
    }

    public void Sort()
    {
        foreach ((UiCanvas canvas, (float distance, int order)) in Calculate()) (canvas.PlaneDistance, canvas.Order) = (distance, order);
    }

    protected override void OnCreated()
    {
        if (sortOnAwake) Sort();
    }
}
