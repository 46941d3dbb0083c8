using Engine;

namespace OstrelExtra;

/// <summary>Collects how much the corners of a mesh follow bones, and binds a skin to them.</summary>
public sealed class VertexRigData
{
    private readonly Dictionary<int, Dictionary<Transform, float>> _data = [];

    /// <summary>A later weight of the same bone takes the place of the former; negative ones count for nothing.</summary>
    public void AddInfluence(int index, Transform t, float weight = 1)
    {
        if (weight < 0) return;
        if (!_data.TryGetValue(index, out Dictionary<Transform, float>? influences)) _data[index] = influences = [];
        influences[t] = weight;
    }

    public void RemoveInfluence(int index, Transform t) => _data.GetValueOrDefault(index)?.Remove(t);

    public void ClearInfluence(int index) => _data.Remove(index);

    /// <summary>−1 if the corner does not follow the bone.</summary>
    public float GetInfluence(int index, Transform t) => _data.GetValueOrDefault(index)?.GetValueOrDefault(t, -1) ?? -1;

    /// <summary>Takes over all corners of another one.</summary>
    public void Append(VertexRigData other)
    {
        foreach ((int index, Dictionary<Transform, float> influences) in other._data) _data[index] = new(influences);
    }

    /// <summary>Lets the skin's mesh follow, each corner in the proportions of its weights.</summary>
    public void Rig(SceneSkin skin)
    {
        skin.Bones = [.. _data.Values.SelectMany(static influences => influences.Keys).Distinct()];
        skin.Weights = [.. from corner in _data
            let sum = corner.Value.Values.Sum()
            where sum > 0
            from influence in corner.Value
            select new BoneWeight(corner.Key, skin.Bones.IndexOf(influence.Key), influence.Value / sum)];
    }
}
