using Engine;
using OstrelExtra;
using OstrelExtra.Pathing;
using SmartSpawner;

namespace GameEvent_2024;

/// <summary>Places the prizes of a list along a way: rails, or a garland.</summary>
public sealed class PrizeWay : SceneComponent, ISpawnerGeneralHandler
{
    /// <summary>Prizes that are closer together are drawn smaller.</summary>
    private const float Room = 190;

    [Needed] public SimplePath way = null!;

    /// <summary>How far along the way each stands if there are as many as here. Fewer and more are spread evenly between the first and the last.</summary>
    public List<float> usual = [];

    public IReadOnlyList<float> PlacesFor(int count)
    {
        if (count == usual.Count) return usual;
        return [.. Enumerable.Range(1, count).Select(number => count == 1 ? usual[^1] : usual[0] + Step(count) * (number - 1))];
    }

    public void AfterSpawn(ISmartSpawner spawner)
    {
        IReadOnlyList<EngineObject> prizes = ((ASmartListSpawner)spawner).Views;
        IReadOnlyList<float> places = PlacesFor(prizes.Count);
        float scale = prizes.Count > usual.Count ? Math.Min(1, Step(prizes.Count) / Room) : 1;
        for (int i = 0; i < prizes.Count; i++)
        {
            way.GetPathPosition(places[i], worldSpace: false, out Vector3 position, out _, out _);
            Transform prize = ObjectUtils.GetGameObject(prizes[i])!.Transform;
            // Some are larger than others, so their parent shrinks.
            prize.Parent!.LocalScale = Vector3.One * scale;
            prize.LocalPosition = position / scale;
        }
    }

    private float Step(int count) => (usual[^1] - usual[0]) / (count - 1);
}
