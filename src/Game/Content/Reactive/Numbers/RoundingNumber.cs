namespace GameFrameworkV1;

public enum NumberRoundingType
{
    None = 0,
    Floor = 1,
    Ceil = 2,

    /// <summary>Halves go to the even neighbour.</summary>
    Round = 3,
}

/// <summary>Shows another number rounded, and belongs to it: listeners hear of that number, and disposing ends both.</summary>
public sealed class RoundingNumber(INumber number, NumberRoundingType roundingType) : INumber
{
    public event Action? OnValueChanged
    {
        add => number.OnValueChanged += value;
        remove => number.OnValueChanged -= value;
    }

    public double Value => roundingType switch
    {
        NumberRoundingType.None => number.Value,
        NumberRoundingType.Floor => Math.Floor(number.Value),
        NumberRoundingType.Ceil => Math.Ceiling(number.Value),
        NumberRoundingType.Round => Math.Round(number.Value),
        _ => throw new ArgumentOutOfRangeException(nameof(roundingType), roundingType, null),
    };

    public void Dispose() => number.Dispose();
}
