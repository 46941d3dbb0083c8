using Engine;

namespace Varrow;

/// <summary>Which of a trigger's numbers. Files write its name, or its place.</summary>
public readonly struct ValueCategory : IFromText<ValueCategory>
{
    private readonly string? _name;
    private readonly int _place;

    private ValueCategory(string name) => _name = name;

    private ValueCategory(int place) => _place = place;

    public static implicit operator ValueCategory(int place) => new(place);

    /// <summary>The category's place in the trigger; negative if there is none of that name.</summary>
    public int In(IValueTrigger? trigger)
    {
        if (_name == null) return _place;
        IReadOnlyList<string> names = trigger?.CategoryNames ?? [];
        for (int i = 0; i < names.Count; i++)
            if (names[i].Equals(_name, StringComparison.OrdinalIgnoreCase)) return i;
        return -1;
    }

    public override string ToString() => _name ?? $"{_place}";

    static bool IFromText<ValueCategory>.TryRead(FieldText from, out ValueCategory value)
    {
        value = int.TryParse(from.Text, out int place) ? new(place) : new(from.Text);
        return true;
    }
}
