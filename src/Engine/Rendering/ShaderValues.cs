namespace Engine;

/// <summary>
/// Named numbers for whoever draws. The picture itself knows <c>color</c>, <c>glow</c>, <c>gloss</c> and
/// <c>texture</c> (scale and offset of the texture coordinates).
/// </summary>
public class ShaderValues
{
    [Authored] private List<ShaderValue> _values = [];

    /// <summary>Counts up with every change.</summary>
    public int Version { get; private set; }

    public IReadOnlyList<ShaderValue> All => _values;

    public bool TryGet(string name, out Vector4 value)
    {
        int at = IndexOf(name);
        value = at < 0 ? default : _values[at].Value;
        return at >= 0;
    }

    public void Set(string name, Vector4 value)
    {
        int at = IndexOf(name);
        if (at < 0) _values.Add(new(name, value));
        else if (_values[at].Value.Equals(value)) return;
        else _values[at] = new(name, value);
        Version++;
    }

    public void Set(string name, float value) => Set(name, new Vector4(value, 0, 0, 0));
    public void Set(string name, Color color) => Set(name, new Vector4(color.R, color.G, color.B, color.A));

    public float GetNumber(string name, float otherwise = 0) => TryGet(name, out Vector4 value) ? value.X : otherwise;
    public Color GetColor(string name, Color otherwise) => TryGet(name, out Vector4 v) ? new(v.X, v.Y, v.Z, v.W) : otherwise;

    public void Clear()
    {
        if (_values.Count == 0) return;
        _values.Clear();
        Version++;
    }

    private int IndexOf(string name)
    {
        for (int i = 0; i < _values.Count; i++)
            if (_values[i].Name == name) return i;
        return -1;
    }
}

public readonly record struct ShaderValue(string Name, Vector4 Value);
